/*
 * Edits the approval steps of a policy as a list of boxes. A new step starts without a type and
 * shows the type buttons; selecting one writes the type to the form, which the step watches, so
 * its content changes to a list of users or to a short notice. The types of all steps are also
 * watched by the list, for the titles and the add button, and by the type buttons, so that a used
 * type can't be chosen again.
 */
import Alert from "@mui/material/Alert";
import { memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { responsibleKinds } from "#common/kinds.ts";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { leaveIcons } from "../../icons.ts";
import { LeavePolicyParticularUsersField } from "./LeavePolicyParticularUsersField.tsx";
import type { StepValues } from "./values.ts";

const texts = "leave.policies:components.responsibleUsersField";
const typesOf = (steps: StepValues[] = []) => steps.map(({ type }) => type);

/** Selects the type of a step. Each type can be used once. */
function TypeSelect({ path }: { path: string }) {
  const { t } = useTranslation("leave");
  // Watches the types of all steps, not just this one, so a type becomes available again when its
  // step is removed.
  const usedTypes: string[] = useWatch({ name: "responsibles", compute: typesOf });
  return (
    <TypeSelectField
      name={`${path}.type`}
      typeButtons={responsibleKinds.map((type) => ({
        type,
        icon: leaveIcons[type],
        title: `${texts}.title.${type}`,
        disabled: usedTypes.includes(type),
      }))}
      alert={t(`${texts}.validation.type`)}
    />
  );
}

/**
 * Receives only the index and reads the type from the form itself. Together with `memo`, this
 * keeps a step from rendering again whenever the list around it does.
 */
const Step = memo(function Step({ index }: { index: number }) {
  const { t } = useTranslation("leave");
  const path = `responsibles.${index}`;
  const type: string = useWatch({ name: `${path}.type` });
  // The empty type of a new step is falsy, so the choice of a type comes before anything else.
  if (!type) return <TypeSelect path={path} />;
  if (type === "particular") return <LeavePolicyParticularUsersField name={`${path}.users`} />;
  // The other types are complete without further input, so naming them is enough.
  return <Alert severity="info">{t(`${texts}.title.${type}`)}</Alert>;
});

/**
 * Defined outside the component so that the list gets the same function in every render.
 */
const content = (_field: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <Step index={index} />
  </CloneFormWrapper>
);

/** Edits the approval steps. */
export function LeavePolicyResponsibleUsersField() {
  const { t } = useTranslation("leave");
  // The second argument is the value of a new step. Its empty type is what the title, the add
  // button and the step itself recognise as not chosen yet.
  const list = useEditorList<StepValues>("responsibles", { type: "", users: [] });
  const types: string[] = useWatch({ name: "responsibles", compute: typesOf });
  // Errors inside existing steps also belong to "responsibles", so the error counts as a lack of
  // steps only if the list is empty. It then turns the alert red and activates the scrolling to
  // this field.
  const lacksSteps = useHasError("responsibles") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(lacksSteps);
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        content={content}
        showAlert={!list.fields.length}
        alertColor={lacksSteps ? "error" : "info"}
        alert={t(`${texts}.alert.${lacksSteps ? "error" : "default"}`)}
        title={(_, index) => t(`${texts}.title.${types[index] || "default"}`)}
        addButtonText={t(`${texts}.buttons.addResponsible`)}
        // one new step at a time, and each type once
        addButtonDisabled={types.includes("") || types.length === responsibleKinds.length}
      />
    </div>
  );
}
