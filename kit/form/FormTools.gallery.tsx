import Button from "@mui/material/Button";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { gallery } from "../gallery/gallery.ts";
import { CloneFormWrapper } from "./CloneFormWrapper.tsx";
import { DebouncedFieldCheck } from "./DebouncedFieldCheck.tsx";
import { FormWrapper } from "./FormWrapper.tsx";
import { FormContents, GalleryForm } from "./GalleryForm.tsx";
import { InputSelectField } from "./InputSelectField.tsx";
import { InputTextField } from "./InputTextField.tsx";
import { useFiltersForm } from "./useFiltersForm.ts";

const applied = { departments: ["design", "finance", "legal"], status: "active" };
const statuses = [
  { value: "active", label: "Active" },
  { value: "blocked", label: "Blocked" },
];

function Filters() {
  const methods = useForm({ defaultValues: { departments: [] as string[], status: "", city: "" } });
  const { state, remain, reset } = useFiltersForm({ methods, filters: applied, defaultValues: { departments: [], status: "", city: "" } });
  return (
    <FormWrapper methods={methods} className="flex max-w-72 flex-col gap-3" formProps={{ onReset: reset }}>
      <InputSelectField name="status" label="Status" variant="standard" placeholder="Select status" options={statuses} />
      <InputTextField name="city" label="City" variant="standard" placeholder="Any city" />
      <Button type="reset">Reset</Button>
      <output aria-label="Chosen">{JSON.stringify(state)}</output>
      <output aria-label="Remaining">{remain}</output>
    </FormWrapper>
  );
}

function Check() {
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

function DraggedCopy() {
  const methods = useForm({ defaultValues: { step: "Interview" } });
  return (
    <div className="flex gap-5">
      <FormWrapper methods={methods}>
        <InputTextField name="step" label="The row" />
        <FormContents methods={methods as never} />
      </FormWrapper>
      <CloneFormWrapper isClone fields={{ step: "Interview" }}>
        <InputTextField name="step" label="Its dragged copy" />
      </CloneFormWrapper>
    </div>
  );
}

export default gallery("Tools of forms", { Filters, "Check with a pause": Check, "Dragged copy": DraggedCopy });
