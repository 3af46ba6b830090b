/*
 * Shows the `treads` array of the process form as a list of cards, each with a numbered title and
 * the editor of one step. `useEditorList` supplies the rows and their actions, while a separate
 * watch on the same array supplies the step types, which decide the icons and whether a step can
 * be added. An empty list shows an alert, which turns from a hint into an error once validation
 * has reported `treads`.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { ProcessTreadType } from "#common/records/process.ts";
import { CardTitle } from "#kit/card/CardTitle.tsx";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { treadTypeIcons } from "../icons.ts";
import { TreadEditor } from "./TreadEditor.tsx";
import { newTread, type TreadValues } from "./values.ts";

const texts = "processes:components.form.treads";
/**
 * The default covers a form that has no `treads` value yet. Steps of the types "form" and "" give
 * ["form", ""], and that "" disables the add button.
 */
const typesOf = (treads: TreadValues[] = []) => treads.map(({ type }) => type);

/** Renders a step. `isClone` marks the copy that follows the pointer while the user drags the step. */
const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <TreadEditor index={index} />
  </CloneFormWrapper>
);

function TypeIcon({ type }: { type: ProcessTreadType }) {
  const { t } = useTranslation("processes");
  return <ActionIcon icon={treadTypeIcons[type]} color="blue" title={t(`${texts}.title.${type}`)} />;
}

/** Edits the steps of a template, each in its own card. */
export function ProcessesFormTreads() {
  const { t } = useTranslation("processes");
  const list = useEditorList("treads", newTread);
  // With `compute`, typing in a step's name does not re-render the whole list, because the
  // resulting types stay equal.
  const types = useWatch({ name: "treads", compute: typesOf });
  // Errors of single fields are also stored below `treads`, so the length check keeps the "add a
  // step" error to a list without steps.
  const isMissing = useHasError("treads") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(isMissing);
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        content={content}
        title={(_, index) => (
          <CardTitle icon={types[index] && <TypeIcon type={types[index]} />}>{`${t(`${texts}.title.tread`)}-${index + 1}`}</CardTitle>
        )}
        showAlert={!list.fields.length}
        alertColor={isMissing ? "error" : "info"}
        alert={t(isMissing ? "processes:components.form.validation.treadsRequired" : `${texts}.alert`)}
        addButtonText={t(`${texts}.buttons.addTread`)}
        // the type of a new step must be selected before another one is added
        addButtonDisabled={types.includes("")}
      />
    </div>
  );
}
