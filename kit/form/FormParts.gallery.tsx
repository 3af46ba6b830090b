/*
 * Shows small parts of forms: save buttons, titles of a list, flags and the note about required
 * fields. Only the list titles are given a form here, because they watch its values to find out
 * whether there are rows.
 */
import type { RequestStatus } from "#core/requests/errors.ts";
import { gallery } from "../gallery/gallery.ts";
import { FieldArrayHeader } from "./FieldArrayHeader.tsx";
import { FlagIcon } from "./FlagIcon.tsx";
import { FormSaveButton } from "./FormSaveButton.tsx";
import { GalleryForm } from "./GalleryForm.tsx";
import { InputTextField } from "./InputTextField.tsx";
import { RequiredFieldsInfo } from "./RequiredFieldsInfo.tsx";

/**
 * The modes `create` and `copy` lead to the same text, while `edit` has another. A `label`
 * replaces the text of the mode, and the last entry shows the loading state.
 */
const buttons: { mode: "create" | "copy" | "edit"; status?: RequestStatus; label?: string }[] = [
  { mode: "create" },
  { mode: "copy" },
  { mode: "edit" },
  { mode: "edit", label: "Invite" },
  { mode: "edit", status: "loading" },
];

const SaveButtons = () => (
  <div className="flex flex-wrap gap-2">
    {buttons.map((button, index) => (
      <FormSaveButton key={index} {...button} />
    ))}
  </div>
);

/**
 * Used by both lists below. `flex-1` gives the two titles equal widths.
 */
const columns = [
  { label: "Skill", required: true, className: "flex-1" },
  { label: "Range", className: "flex-1" },
];
/** Phones show each field's label, wide screens the column titles; screen readers always read the label. */
const underHeading = { inputLabel: { className: "sm:sr-only" } };
/**
 * One list has a row and the other is empty, so the titles appear only above the first, while the
 * children of both are rendered. The names `skills.0.name` and `skills.0.range` point to the first
 * row of the default values.
 */
const ListHeader = () => (
  <GalleryForm defaultValues={{ skills: [{ name: "Figma", range: "Expert" }], languages: [] }}>
    <div className="flex flex-col gap-1 md:col-span-2">
      <FieldArrayHeader name="skills" settings={columns}>
        <div className="flex gap-2">
          <InputTextField name="skills.0.name" label="Skill" slotProps={underHeading} />
          <InputTextField name="skills.0.range" label="Range" slotProps={underHeading} />
        </div>
      </FieldArrayHeader>
    </div>
    <FieldArrayHeader name="languages" settings={columns}>
      <span>No languages yet, so no headings</span>
    </FieldArrayHeader>
  </GalleryForm>
);

/**
 * The second flag replaces the default width of 14px and is moved down by 2px.
 */
const Flags = () => (
  <p className="flex gap-4">
    <span>
      <FlagIcon countryCode="UA" /> Ukraine
    </span>
    <span>
      <FlagIcon countryCode="PT" width="20px" top="2px" /> Portugal
    </span>
  </p>
);

export default gallery("Small parts of forms", {
  "Save buttons": SaveButtons,
  "Headings of a list": ListHeader,
  Flags,
  "Required fields": RequiredFieldsInfo,
});
