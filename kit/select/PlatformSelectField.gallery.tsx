/*
 * Shows two platform fields in one form: `platform` starts with "gitHub" and has `markDirty`,
 * while `second` has neither.
 */
import { GalleryForm } from "../form/GalleryForm.tsx";
import { gallery } from "../gallery/gallery.ts";
import { PlatformSelectField } from "./PlatformSelectField.tsx";

const Platforms = () => (
  <GalleryForm defaultValues={{ platform: "gitHub" }}>
    <PlatformSelectField name="platform" label="Platform" markDirty />
    <PlatformSelectField name="second" label="Second platform" />
  </GalleryForm>
);

export default gallery("Portfolio platform", { Platforms });
