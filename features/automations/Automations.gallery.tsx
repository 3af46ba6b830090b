/*
 * Shows the automation components with sample data in the gallery: the read-only list, the editor
 * within a form, and the dialog. The samples are built once and shared by both lists, while the
 * dialog example keeps what was submitted in its own state.
 */
import Button from "@mui/material/Button";
import { useState } from "react";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { useAutomationDialog } from "./AutomationDialog.tsx";
import { AutomationsField } from "./AutomationsField.tsx";
import { AutomationsInfo } from "./AutomationsInfo.tsx";
import { newAutomation, type AutomationEntry, type AutomationFormValues } from "./rules.ts";

/**
 * The type doubles as the id, so ids are unique as long as each type occurs once. The cast permits
 * samples without the remaining properties.
 */
const entry = (type: AutomationEntry["type"], overrides: object) => ({ id: type, type, ...overrides }) as AutomationEntry;
const email = { messageAccount: { id: "1", email: "jobs@vorkan.test" }, template: { id: "1", name: "Kind refusal" } };
/**
 * The order matters, because the second list below takes the entries from index 3 on, which is
 * just the archiving one. The test has no email, so its row has no second line.
 */
const all = [
  entry("mail", email),
  entry("form", { survey: { id: "1", name: "About you" }, ...email }),
  entry("test", { quiz: { id: "1", name: "Logic" } }),
  entry("archivation", { archivation: { rule: "inDate", frequency: "years", days: 29, months: 2 } }),
];

const Info = () => (
  <div className="grid gap-6 sm:grid-cols-2">
    <AutomationsInfo automations={all} />
    <AutomationsInfo automations={all.slice(3)} isVacancyStepAutomations />
  </div>
);

const InForm = () => (
  <GalleryForm defaultValues={{ automations: [{ ...newAutomation, type: "archivation", rule: "afterTime", days: 30 }] }}>
    <div className="md:col-span-full">
      <AutomationsField markDirty />
    </div>
  </GalleryForm>
);

function InDialog() {
  // Undefined until the first submit, so the dialog first asks for a type and later opens with the
  // submitted values. A submitted mail is labelled "mail: immediately", as its rule keeps the
  // default.
  const [values, setValues] = useState<AutomationFormValues>();
  const open = useAutomationDialog();
  return (
    <Button variant="outlined" onClick={() => open({ prefilled: values, onSubmit: setValues })}>
      {values ? `${values.type}: ${values.rule}` : "Add automation"}
    </Button>
  );
}

export default gallery("Automations", { Info, InForm, InDialog });
