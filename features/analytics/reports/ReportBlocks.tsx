/*
 * Edits the form's `blocks` array as a list of cards. useEditorList supplies the entries and the
 * operations on them, and each card finds its values by its index alone. The form's `multi` switch
 * decides whether more than one block can be added.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { BlockFields } from "./BlockFields.tsx";
import { newBlock } from "./values.ts";

const texts = "analytics.reports:components.form.multiReportsField";

/**
 * Defined outside the component, so the function stays the same between renders. The index is the
 * sole prop of the memoized BlockFields.
 */
const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <BlockFields index={index} />
  </CloneFormWrapper>
);

/** Edits the blocks of a report, with a card for each schema. */
export function ReportBlocks() {
  const { t } = useTranslation("analytics.reports");
  const list = useEditorList("blocks", newBlock);
  const multi: boolean = useWatch({ name: "multi" });
  // Errors of single fields have paths such as `blocks.0.schema_id`, which begin with the same
  // name. The length check limits the red alert and the scrolling to an empty list.
  const isMissing = useHasError("blocks") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(isMissing);
  const title = t(`${texts}.sectionTitle`);
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        content={content}
        title={(_, index) => (multi ? `${title}-${index + 1}` : title)}
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(`${texts}.alert.${isMissing ? "error" : "default"}`)}
        showAddButton={multi || !list.fields.length}
        addButtonText={t(`${texts}.buttons.addBlock`)}
        hasAddButtonDivider
      />
    </div>
  );
}
