// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { useForm } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { FormWrapper } from "./FormWrapper.tsx";
import { InputSelectField } from "./InputSelectField.tsx";

// Tells React that updates are wrapped in `act`. Otherwise, it warns about each `act` call.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("the selected value is still sent if the user leaves the form while it is being saved", async () => {
  // Resolved by hand, so the submit stays pending until the form has been unmounted.
  const { promise: isMerged, resolve: merge } = Promise.withResolvers<void>();
  const sent: unknown[] = [];
  function Form() {
    const methods = useForm({ defaultValues: { status: "archived" } });
    const save = methods.handleSubmit(async () => {
      await isMerged;
      // Reads the values only after the wait. If unmounting had unregistered the field, `status`
      // would be missing here.
      sent.push(methods.getValues());
    });
    return (
      <FormWrapper methods={methods} formProps={{ onSubmit: save }}>
        <InputSelectField name="status" options={[{ value: "archived", label: "Archived" }]} />
      </FormWrapper>
    );
  }
  const page = document.body.appendChild(document.createElement("div"));
  const root = createRoot(page);
  await act(async () => root.render(<Form />));
  // Unlike `submit()`, `requestSubmit()` fires the submit event that `save` handles.
  await act(async () => page.querySelector("form")!.requestSubmit());
  await act(async () => root.unmount());
  merge();
  // The handler continues asynchronously after `merge()`, so the check is repeated until the
  // values arrive.
  await vi.waitFor(() => expect(sent).toEqual([{ status: "archived" }]));
});
