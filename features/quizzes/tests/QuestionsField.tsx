/*
 * Renders the editor for the ordered question rows of a test, bound to the form field `questions`.
 * `useEditorList` supplies the rows and their operations, and a row shows a numbered title with
 * tags and a field that picks its question. A separate button opens a dialog for choosing many
 * questions at once. The dialog's choice reaches `applySelection`, which compares three id lists
 * (at opening, chosen, now in the form) and turns the differences into removals and appends on the
 * same list.
 */
import { TagRegular } from "@fluentui/react-icons";
import { memo } from "react";
import { useFormContext, useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useFieldErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { pickerDialog, QuestionSelectField } from "../questions/QuestionSelectField.tsx";
import { QuestionsPicker } from "../questions/QuestionsPicker.tsx";
import type { QuestionEntry } from "../store.ts";
import { newQuestionRow, type QuestionRow } from "./rules.ts";

const texts = "quizzes:components.formQuestionsField";
const tagJoins = { tags: "tag" } as const;

/** Shows the number and the tags of a question. */
function Title({ index }: { index: number }) {
  const { t } = useTranslation("quizzes");
  // Watches the id of this row alone, so choosing another question here refreshes the tags in the
  // title.
  const id: Id = useWatch({ name: `questions.${index}.quizQuestionId` });
  // `flatMap` flattens the `[]` that stands in for a missing name, so unnamed tags vanish: names
  // "SQL" and "" give ["SQL"]. Without a record or tags the list is empty and the icon is left
  // out.
  const names = useRecord<QuestionEntry>("quizQuestion", id, tagJoins)?.tags?.flatMap(({ name }) => name || []) ?? [];
  return (
    <span className="flex items-center gap-2 text-sm font-semibold text-ink">
      {t(`${texts}.title`, { index: index + 1 })}
      {names.length > 0 && <TooltipIcon icon={TagRegular} title={names.join(", ")} />}
    </span>
  );
}

/**
 * Keeps the order of the rows, so a position in the result is also the row index. `applySelection`
 * relies on this when it removes rows.
 */
const idsIn = (rows: QuestionRow[] = []) => rows.map(({ quizQuestionId }) => quizQuestionId);

/** Selects a question. `isClone` marks the copy that follows the pointer while the user drags the row. */
const Question = memo(function Question({ index, isClone }: { index: number; isClone: boolean }) {
  // The exclusions are passed as a function that reads the form when called. The component is
  // memoized and does not watch the other rows, so a list computed during render could be
  // outdated.
  const { getValues } = useFormContext();
  return (
    <CloneFormWrapper isClone={isClone}>
      <QuestionSelectField
        name={`questions.${index}.quizQuestionId`}
        markDirty
        allowClear={false}
        getExcludedIds={() => idsIn(getValues("questions"))}
      />
    </CloneFormWrapper>
  );
});

/** Edits the questions of a test and their order. */
export function QuestionsField() {
  const { t } = useTranslation(["quizzes", "quizzes.questions"]);
  const { getValues } = useFormContext();
  const { open } = useModalManager();
  // `append` is taken out because the rest of the list is spread into `DynamicBoxEditField`, while
  // appending happens here through the dialog.
  const { append, ...list } = useEditorList("questions", newQuestionRow);
  const { errors } = useFormState({ name: "questions" });
  // An error in a single row also sets `errors.questions`, so the list must be empty as well
  // before the alert says that questions are required.
  const isMissing = !list.fields.length && !!errors.questions;
  const scrollRef = useFieldErrorScroll<HTMLDivElement>("questions", !isMissing);

  /**
   * Applies a selection: removes deselected questions, keeps the order of the others, and appends new ones. Questions that a colleague has
   * added or removed since the dialog was opened with `initialIds` stay so.
   */
  function applySelection(selectedIds: Id[], initialIds: Id[]) {
    // Reads the form again, since rows may have changed while the dialog was open. Example: opened
    // with [A, B], the form now holds [A, B, C] and the user chose [B, D]. A is removed, C stays,
    // D is appended, and the result is [B, C, D].
    const currentIds = idsIn(getValues("questions"));
    const deselectedIds = initialIds.filter((id) => !selectedIds.includes(id));
    // starts at the end, so that a removal does not change the indexes of the remaining questions
    for (const [index, id] of [...currentIds.entries()].toReversed()) if (deselectedIds.includes(id)) list.onRemove(index);
    // The first check keeps a question that was removed meanwhile from coming back, and the second
    // prevents a duplicate of one that was added meanwhile.
    const addedIds = selectedIds.filter((id) => !initialIds.includes(id) && !currentIds.includes(id));
    append(addedIds.map((quizQuestionId) => ({ quizQuestionId })));
  }
  function openPicker() {
    // This snapshot goes both to the picker as its value and to `applySelection` as the baseline
    // for what the user changed.
    const initialIds = idsIn(getValues("questions"));
    open({
      id: "quizzes-tree-select-modal",
      title: t("quizzes.questions:components.picker.title"),
      component: <QuestionsPicker multi value={initialIds} onSelect={(selectedIds) => applySelection(selectedIds, initialIds)} />,
      dialogProps: { ...pickerDialog, slotProps: { paper: { className: "h-full sm:h-4/5" } } },
      dialogContentProps: { className: "flex flex-col" },
      buttons: [
        { title: t("core:modals.defaultCancel"), action: "close", variant: "outlined", color: "error" },
        { title: t("quizzes.questions:components.picker.select"), action: "select", variant: "contained" },
      ],
    });
  }
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(isMissing ? "quizzes:components.forms.validation.questions.required" : `${texts}.alert`)}
        title={(_, index) => <Title index={index} />}
        customButton={() => (
          <AddButton isDashed onClick={openPicker}>
            {t(`${texts}.buttons.selectQuestions`)}
          </AddButton>
        )}
        content={(_, index, isClone) => <Question {...{ index, isClone }} />}
      />
    </div>
  );
}
