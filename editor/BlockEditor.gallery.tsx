/*
 * Shows the block editor in its different states: with text, empty, read-only, with an error,
 * while loading, with unsupported content and with a long text. The sample documents are built
 * once when the module loads and are kept as stored strings. Field puts such a string into a form
 * as the default value of "text", and BlockTextEditor finds it there by that field name. LongText
 * and Loaded create their own forms instead, because they need state beside the form or have to
 * reset it.
 */
import Button from "@mui/material/Button";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { writeDocument } from "#common/document/document.ts";
import type { Child } from "#common/document/types.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { FormContents, GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { newBlock } from "./blocks/newBlock.ts";
import { BlockEditor } from "./BlockEditor.tsx";
import { BlockTextEditor } from "./BlockTextEditor.tsx";

/**
 * Strings become plain text leaves and objects pass through unchanged, so text("See ", link) has
 * the children { text: "See " } and link, in that order.
 */
const text = (...children: (string | Child)[]) => ({
  children: children.map((child) => (typeof child === "string" ? { text: child } : child)),
});
const link = { id: "lhandbook1", type: "link", children: [{ text: "handbook" }], props: { url: "www.example.com/handbook" } };

const firstWeek = writeDocument([
  newBlock("HeadingTwo", text("First week")),
  newBlock(
    "Paragraph",
    text("You have arrived. Meet people, ", { text: "get your tools running", bold: true }, " and read what is marked in the ", link, "."),
  ),
  newBlock("Blockquote", text("Nobody expects results this week.")),
  newBlock("NumberedList", text("Badge and keys at the front desk")),
  newBlock("NumberedList", text("Laptop from the workshop")),
  newBlock("BulletedList", text("Charger and bag"), { depth: 1 }),
  newBlock("NumberedList", text("Lunch with the team")),
  newBlock("Divider"),
  newBlock("TodoList", { ...text("Collect badge and keys"), props: { checked: true } }),
  newBlock("TodoList", text("Set your time zone and photo")),
  newBlock("Code", text("wifi: northbeam-guest\ndesk: any free one")),
]);

const long = writeDocument(
  Array.from({ length: 500 }, (_, index) => newBlock(index % 5 ? "Paragraph" : "NumberedList", text(`Line ${index + 1} of a long text`))),
);

/** Content that this version does not support. */
const unsupported = JSON.stringify({
  b1: { id: "b1", type: "Poll", value: [{ id: "e1", type: "poll", children: [{ text: "Tea or coffee?" }] }], meta: { order: 3 } },
  b2: {
    id: "b2",
    type: "Paragraph",
    value: [{ id: "e2", type: "paragraph", children: [{ text: "Known", glow: "red" }] }],
    meta: { order: 7 },
  },
});

/**
 * The props are spread last, so an entry can override the defaults, as "With an error" does to
 * start in the preview.
 */
const Field = ({ start = firstWeek, ...props }: { start?: string } & Partial<Parameters<typeof BlockTextEditor>[0]>) => (
  <GalleryForm defaultValues={{ text: start }}>
    <div className="col-span-full">
      <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" markDirty {...props} />
    </div>
  </GalleryForm>
);

/** Opens on click, so that the opening can be measured. */
function LongText() {
  // The form holds the long text before the click, so the click covers mounting the editor but not
  // building the document.
  const methods = useForm({ defaultValues: { text: long } });
  const [isOpen, setOpen] = useState(false);
  return (
    <FormWrapper methods={methods}>
      {isOpen ? (
        <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" />
      ) : (
        <Button onClick={() => setOpen(true)}>Open</Button>
      )}
    </FormWrapper>
  );
}

/** Form whose text is replaced by that of another record. */
function Loaded() {
  const methods = useForm({ defaultValues: { text: firstWeek } });
  const [isOther, setOther] = useState(false);
  const load = () => {
    // A reset replaces the default value together with the current one, so the loaded text counts
    // as unchanged. Here isOther still describes the text before the click: false loads the other
    // article, true returns to firstWeek.
    methods.reset({ text: isOther ? firstWeek : writeDocument([newBlock("Paragraph", text("Another article"))]) });
    setOther(!isOther);
  };
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5">
      <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" markDirty />
      <div className="flex gap-4">
        <Button onClick={load}>Load the other one</Button>
        <FormContents methods={methods as never} />
      </div>
    </FormWrapper>
  );
}

export default gallery("Block editor", {
  Writing: () => <Field />,
  Empty: () => <Field start="" />,
  // Needs no form, because the read-only branch takes its document from the text prop and ignores
  // the name.
  Reading: () => <BlockEditor name="text" readOnly text={firstWeek} className="max-w-[720px]" />,
  Loaded,
  "Unknown blocks": () => <Field start={unsupported} />,
  "With an error": () => <Field error helperText="The text is too long" defaultShowType="preview" />,
  "Being loaded": () => <Field status="loading" />,
  Long: () => <LongText />,
  "Two editors": () => (
    <div className="grid grid-cols-2 gap-5">
      <Field />
      <Field start={writeDocument([newBlock("Paragraph", text("The other one"))])} />
    </div>
  ),
});
