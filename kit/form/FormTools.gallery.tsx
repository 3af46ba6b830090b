/*
 * Demonstrates tools that work around fields: filters, a delayed check, a copy of a row, and
 * validation in collapsible cards. Each example has a form of its own. The first two print their
 * results in `output` elements, so the effect of typing or choosing is visible on the page.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Button from "@mui/material/Button";
import { useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { literal, minLength, object, pipe, string } from "valibot";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { gallery } from "../gallery/gallery.ts";
import { CloneFormWrapper } from "./CloneFormWrapper.tsx";
import { DateField } from "./DateField.tsx";
import { DebouncedFieldCheck } from "./DebouncedFieldCheck.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { FormContents, GalleryForm } from "./GalleryForm.tsx";
import { InputSelectField } from "./InputSelectField.tsx";
import { InputTextField } from "./InputTextField.tsx";
import { useFiltersForm } from "./useFiltersForm.ts";

/**
 * Contains four values, three departments and a status, while the form below starts empty. As a
 * constant outside the component, it stays the same object between renders.
 */
const applied = { departments: ["design", "finance", "legal"], status: "active" };
const statuses = [
  { value: "active", label: "Active" },
  { value: "blocked", label: "Blocked" },
];

function Filters() {
  const methods = useForm({ defaultValues: { departments: [] as string[], status: "", city: "" } });
  // `remain` is the number of values that can still be added to the filters.
  const { state, remain, reset } = useFiltersForm({
    methods,
    filters: applied,
    defaultValues: { departments: [], status: "", city: "" },
  });
  // The button of type `reset` fires the form's reset event, which `onReset` passes to the hook.
  // "Hired until" shows 1 March 2026 while the form has no date for it, since `DateField` only
  // displays its `defaultValue`.
  return (
    <FormWrapper methods={methods} className="flex max-w-72 flex-col gap-3" formProps={{ onReset: reset }}>
      <InputSelectField name="status" label="Status" variant="standard" placeholder="Select status" options={statuses} />
      <InputTextField name="city" label="City" variant="standard" placeholder="Any city" />
      <DateField name="since" label="Hired since" variant="standard" placeholder="Any day" />
      <DateField name="until" label="Hired until" variant="standard" defaultValue="2026-03-01" allowClear />
      <Button type="reset">Reset</Button>
      <output aria-label="Chosen">{JSON.stringify(state)}</output>
      <output aria-label="Remaining">{remain}</output>
    </FormWrapper>
  );
}

function Check() {
  // Collects the values that reach the callback. Typing "anna" without a pause of 400 ms adds one
  // entry, and a single letter adds none. The callback can spread `checked` because the check
  // calls the one from the latest render.
  const [checked, setChecked] = useState<string[]>([]);
  return (
    <GalleryForm>
      <DebouncedFieldCheck name="email" checkCallback={(email) => setChecked([...checked, email])}>
        <InputTextField name="email" label="Email" />
      </DebouncedFieldCheck>
      <output aria-label="Checked">{checked.join(", ")}</output>
    </GalleryForm>
  );
}

/**
 * Both inputs have the name `step`. Without the wrapper around the second, they would register as
 * the same field of one form.
 */
function DraggedCopy() {
  const methods = useForm({ defaultValues: { step: "Interview" } });
  return (
    <FormProvider {...methods}>
      <div className="flex gap-5">
        <InputTextField name="step" label="The row" />
        <CloneFormWrapper isClone>
          <InputTextField name="step" label="Its dragged copy" />
        </CloneFormWrapper>
      </div>
      <FormContents methods={methods as never} />
    </FormProvider>
  );
}

/**
 * The message applies to an empty string. A value that is not a string fails at `string()` before
 * that, with the library's own message.
 */
const needed = (message: string) => pipe(string(), minLength(1, message));
/**
 * The default values below break all three rules. `office` and `phone` have inputs in collapsible
 * cards, whereas `consent` has no input, so its message belongs to no visible field.
 */
const rules = formResolver(
  object({ office: needed("Choose an office"), phone: needed("A phone is needed"), consent: literal(true, "Nobody has agreed") }),
);
/**
 * The names in `fieldNames` have to match those of the inputs inside the card, since they are what
 * connects a card with its fields. The card "Notes" has neither a rule nor such a list.
 */
const Folded = () => (
  <GalleryForm defaultValues={{ office: "", phone: "", consent: false }} resolver={rules as never}>
    <CardStack className="md:col-span-full">
      <CardBox title="Work" collapsible collapseStartState fieldNames={["office"]}>
        <InputSelectField name="office" label="Office" options={[{ value: "kyiv", label: "Kyiv" }]} />
      </CardBox>
      <CardBox title="Notes">
        {/* So tall that the page has to scroll to an error in the card below. */}
        <InputTextField name="note" label="Note" multiline minRows={60} />
      </CardBox>
      <CardBox title="Contacts" collapsible collapseStartState fieldNames={["phone"]}>
        <InputTextField name="phone" label="Phone" />
      </CardBox>
    </CardStack>
  </GalleryForm>
);

export default gallery("Tools of forms", { Filters, "Check with a pause": Check, "Dragged copy": DraggedCopy, Folded });
