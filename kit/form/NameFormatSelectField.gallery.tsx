/*
 * Shows the name format select inside a gallery form whose default value is the first-name-first
 * order, so that option starts out selected.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { NameFormatSelectField } from "./NameFormatSelectField.tsx";

const format = { lastFirstMiddle: "last.first.middle", firstMiddleLast: "first.middle.last" };

const Settings = () => (
  <GalleryForm defaultValues={{ formatName: format.firstMiddleLast }}>
    <NameFormatSelectField format={format} />
  </GalleryForm>
);

export default gallery("Format of names", { Settings });
