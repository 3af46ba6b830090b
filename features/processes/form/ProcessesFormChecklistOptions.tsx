/*
 * Connects the general field for text options to the form path in `name` and passes the
 * checklist's label and validation message as translation keys.
 */
import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";

const texts = "processes:components.form";

/** Edits the options of a checklist. */
export const ProcessesFormChecklistOptions = ({ name }: { name: string }) => (
  <TextOptionsField name={name} label={`${texts}.treads.checklist.inputField.label.option`} errorKey={`${texts}.validation.options.min`} />
);
