/*
 * Lists the section editors of a schema and adapts them to its format. SchemaSections owns the
 * list and passes each SectionEditor only an index, from which the editor builds its field paths
 * and reads its own values from the form context. For a diagram, the title, the add buttons and
 * all sections but the first are hidden, although the hidden sections stay in the form values;
 * toBody leaves them out of the request.
 */
import { memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { LineArrayField } from "#kit/editors/LineArrayField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { FieldDetails, FieldRow } from "./FieldRow.tsx";
import { newField, newSection } from "./values.ts";

const texts = "analytics.schemas:components.form.sectionField";
/**
 * The default covers a path without a value, such as a section that has just been removed while
 * its editor is still mounted; the count is then 0.
 */
const countOf = (fields: unknown[] = []) => fields.length;
/**
 * Takes the place of the add button of the fields in a diagram, which has one figure, and renders
 * nothing.
 */
const noButton = () => null;

/**
 * Both props are primitives, so memo skips sections whose index and format stay the same when the
 * list renders again. Values typed into a section reach it through the form context, not through
 * props.
 */
const SectionEditor = memo(function SectionEditor({ index, isDiagram }: { index: number; isDiagram: boolean }) {
  const { t } = useTranslation("analytics.schemas");
  // Index 1 gives "sections.1", and its first figure is "sections.1.fields.0". The rules build
  // their error paths in the same way, so the two must change together for errors to appear at the
  // right input.
  const path = `sections.${index}`;
  // Watching the computed count instead of the fields renders the editor only when a figure is
  // added or removed, not on each edit. With a count of 1 the remove button turns invisible but
  // keeps its space, so a section keeps its last figure.
  const count: number = useWatch({ name: `${path}.fields`, compute: countOf });
  const label = (name: string) => t(`${texts}.fields.fieldLabel.${name}`);
  return (
    <div className="flex flex-col gap-4">
      {!isDiagram && <InputTextField name={`${path}.name`} markDirty label={t(`${texts}.fieldLabel.title`)} />}
      <LineArrayField
        name={`${path}.fields`}
        columns={[
          { label: label("category"), required: true, className: "flex-2" },
          { label: label("property"), required: true, className: "flex-3 mr-10" },
        ]}
        defaultValue={newField}
        content={({ index: row }) => <FieldRow path={`${path}.fields.${row}`} />}
        additionalContent={({ index: row }) => <FieldDetails path={`${path}.fields.${row}`} />}
        removeButtonClasses={count > 1 ? "" : "invisible"}
        addText={t(`${texts}.fields.buttons.addField`)}
        customButton={isDiagram ? noButton : undefined}
      />
    </div>
  );
});

/** Edits the sections of a schema. A chart has a single figure, in a section without a title. */
export function SchemaSections() {
  const { t } = useTranslation("analytics.schemas");
  // Spread into the box before `fields`, so that the shortened list for a diagram replaces the
  // full one.
  const list = useEditorList("sections", newSection);
  const isDiagram: boolean = useWatch({ name: "format", compute: (format) => format === "diagram" });
  // The length check ends the error display as soon as a section is added, even if the form still
  // holds the error from the last validation.
  const isMissing = useHasError("sections") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(isMissing);
  // A diagram with one section is complete and loses the add button. With no section this is
  // false, so the first one can still be added, and for text it is false for any number of
  // sections.
  const isComplete = isDiagram && list.fields.length > 0;
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        fields={isDiagram ? list.fields.slice(0, 1) : list.fields}
        showTitleBlock={!isDiagram}
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(`${texts}.alert.${isMissing ? "error" : "default"}`)}
        title={(_, index) => `${t(`${texts}.sectionTitle`)}-${index + 1}`}
        showAddButton={!isComplete}
        addButtonText={t(`${texts}.buttons.addSection`)}
        hasAddButtonDivider
        // `isClone` marks the copy that follows the pointer while the user drags a section
        content={(_, index, isClone) => (
          <CloneFormWrapper isClone={isClone}>
            <SectionEditor index={index} isDiagram={isDiagram} />
          </CloneFormWrapper>
        )}
      />
    </div>
  );
}
