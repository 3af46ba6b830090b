/*
 * Builds the form for creating, copying or editing a template out of cards for the main settings,
 * the steps and the description. `RecordForm` receives the schema and the conversions between the
 * record and the form values. In edit mode the form gets its item only once the steps are there,
 * since they would otherwise be missing from its values.
 */
import { useTranslation } from "react-i18next";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { processes, type ProcessEntry } from "../store.ts";
import { MainCard } from "./MainCard.tsx";
import { ProcessesFormTreads } from "./ProcessesFormTreads.tsx";
import { processSchema } from "./rules.ts";
import { draftFields, toBody, toTreadValues } from "./values.ts";

/**
 * Defined outside the component, so that it is the same object on each render.
 */
const empty = { treads: [] };

/** Edits a process template, such as the steps of an onboarding. */
export function ProcessesForm(props: RecordFormProps<ProcessEntry>) {
  const { mode, status } = props;
  const { t } = useTranslation("processes");
  const { load } = processes.hooks.useItem();
  const title = (name: string) => t(`processes:components.form.sectionTitle.${name}`);
  // Copying counts as new as well, so the given item is passed on without waiting for its steps.
  const isNew = mode !== "edit";
  // a template from the list has no steps yet: the form waits until it is loaded completely
  const item = isNew || props.item?.treads ? props.item : undefined;

  // An error replaces the form only while an edited template is incomplete. If its steps are
  // already there, a later error leaves the form and its entries on the page.
  if (!isNew && !item && status === "error") return <LoadErrorMessage retry={load} />;
  return (
    <RecordForm
      {...props}
      item={item}
      schema={processSchema}
      toBody={toBody}
      draftFields={draftFields}
      rows={{ empty, of: (process) => ({ treads: toTreadValues(process, { isCopy: mode === "copy" }) }) }}
    >
      <FormCard title={title("mainInfo")}>
        <MainCard />
      </FormCard>
      <WhenLoaded>
        <ProcessesFormTreads />
      </WhenLoaded>
      <FormCard title={title("description")}>
        <TextEditor fieldName="description" aria-label={title("description")} markDirty />
      </FormCard>
    </RecordForm>
  );
}
