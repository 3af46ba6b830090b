import { gallery } from "#kit/gallery/gallery.ts";
import { writeDocument } from "#common/document/document.ts";
import { newBlock } from "./blocks/newBlock.ts";
import { BlockEditor } from "./BlockEditor.tsx";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";

const text = (value: string) => ({ children: [{ text: value }] });
const sample = writeDocument([
  newBlock("HeadingTwo", text("First week")),
  newBlock("Paragraph", text("You have arrived.")),
  newBlock("Divider"),
  newBlock("NumberedList", text("Badge and keys at the front desk")),
  newBlock("NumberedList", text("Laptop from the workshop")),
  newBlock("TodoList", text("Set your time zone")),
  newBlock("Code", text("wifi: guest")),
]);

export default gallery("Block editor", {
  Writing: () => (
    <GalleryForm defaultValues={{ text: sample }}>
      <BlockEditor name="text" text={sample} className="col-span-full border" />
    </GalleryForm>
  ),
  Reading: () => <BlockEditor name="text" readOnly text={sample} />,
});
