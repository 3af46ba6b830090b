/*
 * Shows the button that opens a generated text, once with an email whose saved edits come back
 * through onSubmit into local state, and once without any props.
 */
import { useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { MarkdownViewer } from "./MarkdownViewer.tsx";
import { TextRecraftButton } from "./TextRecraftButton.tsx";

const template = `Dear Oksana,

thank you for the talk on **Tuesday**. Before we meet again, please take this test:

- it takes about 40 minutes
- you may pause it once

https://northbeam.vorkan.test/tests/3f1c`;

/** Email of an automation. The icon changes after editing. */
function Automation() {
  const [text, setText] = useState(template);
  // Compares with the template instead of remembering that an edit took place, so saving the
  // original text again restores the default tooltip and icon.
  const isChanged = text !== template;
  return (
    <>
      <TextRecraftButton
        modalData={{ title: "Automation", text, onSubmit: setText }}
        tooltip={isChanged ? "Preview: changed" : undefined}
        iconProps={isChanged ? { className: "animate-pulse text-accent-ink" } : undefined}
      />
      <MarkdownViewer text={text} className="max-w-3xl" />
    </>
  );
}
/**
 * Without modalData, the dialog opens with an empty title and text.
 */
const Bare = () => <TextRecraftButton />;

export default gallery("Text to look through", { Automation, Bare });
