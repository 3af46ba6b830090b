/*
 * Renders the form that creates, copies or edits a schema. On load, toSectionValues turns the
 * stored sections into form rows; on submit, toBody turns the values into the request and uses
 * their own format to decide how many sections go out. The figures offered in the sections depend
 * on the kind chosen in KindFields, which the catalogue provider watches, so a change there
 * reaches the section editors without props.
 */
import type { ReactNode } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { CatalogueProvider } from "../catalogue.tsx";
import type { SchemaEntry } from "../store.ts";
import { KindFields } from "./KindFields.tsx";
import { schemaRules } from "./rules.ts";
import { SchemaSections } from "./SchemaSections.tsx";
import { newSection, toBody, toSectionValues } from "./values.ts";

const texts = "analytics.schemas:components.form";
/**
 * The first option of each field in KindFields, so a new form starts with a kind that the user can
 * also select.
 */
const presets = { entity: "User", period: "range", format: "text" };
const empty = { sections: [] };
const draftFields = { sections: { row: newSection } };

/** Provides the figures for the subject, period and format that are selected in the form. */
function FormCatalogueProvider({ children }: { children: ReactNode }) {
  // No `control` is passed, so useWatch takes the form from context, and this component has to be
  // rendered inside RecordForm. A change of any of the three values renders it again with the new
  // kind.
  const [entity, period, format] = useWatch({ name: ["entity", "period", "format"] });
  return <CatalogueProvider {...{ entity, period, format }}>{children}</CatalogueProvider>;
}

/** Edits a schema, which is a template for reports. */
export function SchemaForm(props: RecordFormProps<SchemaEntry>) {
  // Only "create" leaves the kind editable. A copy keeps the kind of its template, because its
  // sections are taken over with it and their figures belong to that kind.
  const { mode } = props;
  const { t } = useTranslation("analytics.schemas");
  const title = (name: string) => t(`${texts}.sectionTitle.${name}`);
  return (
    <RecordForm
      {...props}
      schema={schemaRules}
      presets={presets}
      alwaysSent="all"
      draftFields={draftFields}
      toBody={(values) => toBody(values, values.format)}
      rows={{ empty, of: (template) => ({ sections: toSectionValues(template, { isCopy: mode === "copy" }) }) }}
    >
      <FormCard title={title("mainParameters")}>
        <div className="grid items-start gap-x-5 gap-y-4 sm:grid-cols-3">
          <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} className="sm:col-span-3" />
          <KindFields disabled={mode !== "create"} />
        </div>
      </FormCard>
      <WhenLoaded>
        <FormCatalogueProvider>
          <SchemaSections />
        </FormCatalogueProvider>
      </WhenLoaded>
      <FormCard title={title("description")}>
        <TextEditor fieldName="description" aria-label={title("description")} markDirty />
      </FormCard>
    </RecordForm>
  );
}
