/*
 * Shows the text area with a preset comment, with an error on a required field, and disabled. The
 * fields have no visible label, so each gets an `aria-label`.
 */
import { gallery } from "../gallery/gallery.ts";
import { GalleryForm } from "./GalleryForm.tsx";
import { InputTextAreaField } from "./InputTextAreaField.tsx";

const Comments = () => (
  <GalleryForm defaultValues={{ comment: "Prefers a call before noon." }} errors={{ reason: "Reason is required field" }}>
    <InputTextAreaField name="comment" markDirty aria-label="Comment" />
    <InputTextAreaField name="reason" required placeholder="Why is the request declined?" aria-label="Reason" />
    <InputTextAreaField name="closed" disabled placeholder="Comments are closed" aria-label="Closed" />
  </GalleryForm>
);

export default gallery("Longer text", { Comments });
