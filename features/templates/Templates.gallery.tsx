/*
 * Gallery examples of choosing message templates, in form fields and with a button that fills a
 * message. Sample records stand behind "/templates", so the pickers work on the two templates
 * below.
 */
import { MailTemplateRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryCompany } from "#kit/select/gallery/GalleryCompany.tsx";
import { fillForRecipient, TemplatesSelectButton, TemplatesSingleSelectField } from "./public.ts";

/**
 * One template is active and one archived, and each uses a different recipient field.
 */
const all = [
  { id: "1", name: "Invitation", text: "Hello {{Name}}, come on Monday!", status: "active" },
  { id: "2", name: "Old offer", text: "Dear {{FullName}}, please sign.", status: "archived" },
];

function MessageFromTemplate() {
  const [text, setText] = useState("");
  // One candidate and no users, so there is a single person to take the name from.
  const chat = { candidates: [{ firstName: "Ann", lastName: "Lee" }], users: [] };
  return (
    <div className="flex items-center gap-2">
      <TemplatesSelectButton onSelect={(template) => setText(fillForRecipient(template.text, chat))}>
        <MailTemplateRegular />
      </TemplatesSelectButton>
      <output aria-label="Message">{text}</output>
    </div>
  );
}
/**
 * The first field starts with the archived template selected; the second leaves that template out.
 */
const Pickers = () => (
  <GalleryCompany records={{ "/templates": { kind: "template", all } }}>
    <GalleryForm defaultValues={{ template: "2" }}>
      <TemplatesSingleSelectField markDirty />
      <TemplatesSingleSelectField name="other" exclude={["2"]} />
      <MessageFromTemplate />
    </GalleryForm>
  </GalleryCompany>
);

export default gallery("Message templates", { Pickers });
