/*
 * Shows one sample document twice, in a form for writing and as read-only text. The document mixes
 * an accordion with a callout and headings of the levels three to six.
 */
import { writeDocument } from "#common/document/document.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { BlockEditor } from "../../BlockEditor.tsx";
import { BlockTextEditor } from "../../BlockTextEditor.tsx";
import { newBlock } from "../newBlock.ts";
import { newItem } from "./items.ts";

/**
 * Gives a block a single unformatted text as its content. The accordion cannot use this, because
 * its children are items.
 */
const line = (type: string, text: string) => newBlock(type, { children: [{ text }] });

/**
 * One item is stored open and the other closed, so both states are visible at once. In newItem,
 * the heading comes first and the content second.
 */
const questions = writeDocument([
  line("HeadingThree", "Before the first day"),
  newBlock("Accordion", {
    children: [
      newItem(
        { isExpanded: true },
        "What do I bring on the first day?",
        "An identity card and good shoes. We will walk through the workshop.",
      ),
      newItem({ isExpanded: false }, "Where can I park?", "Behind the second gate, on any free place."),
    ],
  }),
  line("Callout", "Your mentor has an hour for you every morning at ten."),
  line("HeadingFour", "Keys"),
  line("Paragraph", "They wait at the front desk."),
  line("HeadingFive", "Lost keys"),
  line("Paragraph", "Say so at once."),
  line("HeadingSix", "Found keys"),
  line("Paragraph", "Leave them at the front desk."),
]);

export default gallery("Accordion, callout and small headings", {
  Writing: () => (
    <GalleryForm defaultValues={{ text: questions }}>
      <div className="col-span-full">
        <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" markDirty />
      </div>
    </GalleryForm>
  ),
  Reading: () => <BlockEditor name="text" readOnly text={questions} className="max-w-[720px]" />,
});
