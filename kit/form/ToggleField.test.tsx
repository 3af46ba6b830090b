// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { useForm } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { CheckboxField } from "./CheckboxField.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { RadioGroupField } from "./RadioGroupField.tsx";

// React warns about updates made inside act unless this global is set.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// Not implemented by jsdom.
Element.prototype.scrollIntoView = () => {};

/**
 * Handed to useForm as ready errors, so the messages appear without a submit or any validation.
 */
const errors = { terms: { type: "rule", message: "Agree first" }, which: { type: "rule", message: "Choose what to delete" } };

function Form() {
  const methods = useForm({ errors });
  return (
    <FormWrapper methods={methods}>
      <CheckboxField name="terms" label="I agree" />
      <RadioGroupField fieldName="which" label="Delete" options={[{ label: "All", value: "all" }]} />
    </FormWrapper>
  );
}

test("screen readers get the error of a checkbox and of a radio group", async () => {
  // Attached to the document, because the lookups below search the whole document.
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  await act(async () => root.render(<Form />));
  // Takes the path of a screen reader, from the control through aria-describedby to the text of
  // the element with that id. A broken link gives undefined, which fails the comparison.
  const reasonOf = (selector: string) =>
    document.getElementById(document.querySelector(selector)?.getAttribute("aria-describedby") ?? "")?.textContent;
  expect([reasonOf("[type=checkbox]"), reasonOf("[role=radiogroup]")]).toEqual(["Agree first", "Choose what to delete"]);
  // Unmounts inside act, so that effects are cleaned up before the test ends.
  await act(async () => root.unmount());
});
