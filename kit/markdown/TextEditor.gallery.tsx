/*
 * Shows the markdown field in its states and in two small scenarios, each inside a GalleryForm
 * that supplies the form context and the initial values. The fields find their value by fieldName,
 * so these names must match the keys of defaultValues. The email scenario passes a placeholder
 * through state into the editor and counts key presses and attachments, and the last one switches
 * a field between locked and editable.
 */
import { AttachRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect, useState } from "react";
import { useFormContext } from "react-hook-form";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { DynamicFieldIcon } from "../icons/glyphs.tsx";
import { TextEditor } from "./TextEditor.tsx";

const week = `## First week

Meet the team, read the **handbook**, set up your laptop.

- badge and keys
- access to *Files*
> Ask Amara when in doubt.`;
const call = "Prefers a call before noon.";

/**
 * The keys are the field names used in States. The field named empty has no entry and so no
 * initial value, whereas changed starts as an empty text. The text of wrong is far below 5000
 * characters: its error comes from the errors prop, not from validation.
 */
const values = {
  written: week,
  shown: `${week}\n\n[Onboarding plan](https://example.com) and the code \`VPN-42\``,
  changed: "",
  wrong: `${call} Speaks Polish and German. Speaks Polish and German. Speaks Polish and German.`,
  fixed: call,
  loading: call,
};

/**
 * Must be rendered inside the form, because it takes setValue from the form context. It displays
 * nothing.
 */
function ChangeValue() {
  const { setValue } = useFormContext();
  // Sets the value after mounting, so that the initial value stays empty and the field counts as
  // changed. Putting the text into the default values would leave no difference to highlight.
  useEffect(() => setValue("changed", call, { shouldDirty: true }), [setValue]);
  return null;
}

/** All states, for visual comparison. */
const States = () => (
  <GalleryForm defaultValues={values} errors={{ wrong: "Note must not be more than 5000 characters" }}>
    <TextEditor fieldName="written" title="Notes" markDirty />
    <TextEditor fieldName="shown" title="Notes" defaultShowType="preview" />
    <TextEditor fieldName="empty" title="Text" titleProps={{ required: true }} />
    <TextEditor fieldName="changed" title="Notes" markDirty />
    <TextEditor fieldName="wrong" title="Notes" markDirty />
    <div className="grid gap-5">
      <TextEditor fieldName="fixed" title="Read-only notes" readOnly />
      <TextEditor fieldName="loading" title="Loading notes" status="loading" defaultShowType="preview" />
    </div>
    <ChangeValue />
  </GalleryForm>
);

/** Email with placeholders and attachments, submitted with Ctrl+Enter. */
function Email() {
  // Goes from the button to the editor, which inserts it and then calls onSetTemplate to reset it
  // to undefined. Without the reset, a second click would set the same string, nothing would
  // change and nothing would be inserted.
  const [textToInsert, setTextToInsert] = useState<string>();
  const [sent, setSent] = useState(0);
  const [files, setFiles] = useState(0);
  // A custom tool runs its own action instead of an editor command. Its name identifies it in the
  // toolbar.
  const attach = { name: "attach", title: "Attach file", icon: <AttachRegular />, action: () => setFiles((count) => count + 1) };
  return (
    <GalleryForm defaultValues={{ subject: "", message: "Dear ,\n\nwe look forward to meeting you." }}>
      <div className="grid gap-5 md:col-span-2">
        <InputTextField name="subject" label="Subject" markDirty />
        <TextEditor
          fieldName="message"
          title="Message"
          markDirty
          exclude={["link", "image"]}
          customToolbarIcon={[attach]}
          template={textToInsert}
          onSetTemplate={() => setTextToInsert(undefined)}
          onKeyDown={({ key, ctrlKey }) => key === "Enter" && ctrlKey && setSent((count) => count + 1)}
        />
      </div>
      <div className="flex items-center gap-4">
        <Button startIcon={<DynamicFieldIcon />} onClick={() => setTextToInsert("{{FullName}}")}>
          Add dynamic field
        </Button>
        Sent: {sent}, files: {files}
      </div>
    </GalleryForm>
  );
}

/** Description that follows the vacancy's position until edited. */
function Lockable() {
  // Controls both readOnly and markDirty, so a locked field is not highlighted either. The button
  // only flips this flag and does not reset an edited text.
  const [isOwn, setOwn] = useState(false);
  return (
    <GalleryForm defaultValues={{ description: "Owns the look of **one** product area." }}>
      <TextEditor fieldName="description" title="Description" readOnly={!isOwn} markDirty={isOwn} />
      <Button onClick={() => setOwn(!isOwn)}>Own description</Button>
    </GalleryForm>
  );
}

export default gallery("Field for texts in markdown", { States, Email, Lockable });
