/*
 * Shows switches and check boxes in one form: on and off by default value, disabled, and with an
 * error. The fields without a default value appear as off.
 */
import { gallery } from "../gallery/gallery.ts";
import { CheckboxField } from "./CheckboxField.tsx";
import { GalleryForm } from "./GalleryForm.tsx";
import { SwitchField } from "./SwitchField.tsx";

const Toggles = () => (
  <GalleryForm defaultValues={{ notify: true, remote: false }} errors={{ terms: "Agree to the terms first" }}>
    <SwitchField name="notify" label="Notify the team" markDirty />
    <SwitchField name="sync" label="Sync with the calendar" disabled />
    <CheckboxField name="remote" label="Works remotely" markDirty />
    <CheckboxField name="terms" label="I agree to the terms" />
  </GalleryForm>
);

export default gallery("Switch and check box", { Toggles });
