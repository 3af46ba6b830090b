/*
 * Gallery page with three colour selects in one form: a required one with a colour, one starting
 * at "no_color", and one without a value.
 */
import { gallery } from "../gallery/gallery.ts";
import { ColorSelectField } from "./ColorSelectField.tsx";
import { GalleryForm } from "./GalleryForm.tsx";

const Tags = () => (
  <GalleryForm defaultValues={{ color: "emerald", mark: "no_color" }}>
    <ColorSelectField name="color" label="Color indicator" markDirty required />
    <ColorSelectField name="mark" label="Mark" markDirty />
    <ColorSelectField name="widget" label="Widget" withoutNoColor />
  </GalleryForm>
);

export default gallery("Colour", { Tags });
