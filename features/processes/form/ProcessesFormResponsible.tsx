/*
 * Edits the list of those responsible for a step, one row for each. A row selects a kind and, for
 * the kind "particular", also a person; other kinds show an explanation instead. The rows get only
 * the path of the list and their index and read their values from the surrounding form. Each row
 * also watches the whole list, so a choice in one row is excluded in the others.
 */
import Alert from "@mui/material/Alert";
import { memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { responsibleKinds, type ResponsibleKind } from "#common/kinds.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { useHasError } from "#kit/form/useFieldState.ts";
import { responsibleFormIcons } from "../icons.ts";
import { newResponsible, type ResponsibleValues } from "./values.ts";

const texts = "processes:components.form.treads.responsible";

/** Returns the kinds and users that are already selected in a step, since each can be added only once. */
const usedIn = (rows: ResponsibleValues[] = []) => ({
  kinds: rows.flatMap(({ type }) => (type && type !== "particular" ? type : [])),
  people: rows.flatMap(({ type, particular }) => (type === "particular" ? particular.userId : [])),
});

/**
 * The icon is looked up by kind, so `responsibleFormIcons` needs an entry for each of the
 * `responsibleKinds`.
 */
function KindIcon({ kind }: { kind: ResponsibleKind }) {
  const Icon = responsibleFormIcons[kind];
  return <Icon fontSize={16} className="flex-none text-blue-mark" />;
}

/**
 * Both props are compared by value, so `memo` skips the row when just the parent renders. The row
 * updates through its own `useWatch` calls.
 */
const Responsible = memo(function Responsible({ name, index }: { name: string; index: number }) {
  const { t } = useTranslation("processes");
  // With the name "treads.0.responsible" and the index 2, the kind is stored at
  // "treads.0.responsible.2.type".
  const path = `${name}.${index}`;
  // Empty until a kind is selected; the alert then uses the text "default".
  const type: ResponsibleKind | "" = useWatch({ name: `${path}.type` });
  // For one row with the person "a" and one with another kind, `people` is ["a"] and `kinds` holds
  // just the other kind. "particular" is never among the kinds, so several rows can name different
  // people. The lists include this row's own choice, so `exclude` also contains the current value
  // of the field.
  const used = useWatch({ name, compute: usedIn });
  return (
    <div className="grid items-start gap-2 sm:grid-cols-2">
      <InputSelectField
        name={`${path}.type`}
        markDirty
        needUnregister={false}
        exclude={used.kinds}
        placeholder={t(`${texts}.placeholder.type`)}
        options={responsibleKinds.map((kind) => ({ value: kind, label: t(`${texts}.type.${kind}`), icon: <KindIcon kind={kind} /> }))}
      />
      {type === "particular" ? (
        <UsersSingleSelectField
          name={`${path}.particular.userId`}
          label=""
          required
          markDirty
          autoload={false}
          allowClear={false}
          exclude={used.people}
        />
      ) : (
        <Alert severity="info" className="min-h-8 items-center py-0 max-sm:min-h-10">
          {t(`${texts}.alert.${type || "default"}`)}
        </Alert>
      )}
    </div>
  );
});

/** Edits who is responsible for completing a step. */
export function ProcessesFormResponsible({ name }: { name: string }) {
  const { t } = useTranslation("processes");
  const list = useEditorList(name, newResponsible);
  // The list must also be empty, so that an error while there are rows does not show the message
  // that somebody responsible is required.
  const isMissing = useHasError(name) && !list.fields.length;
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={isMissing}
      alert={t(isMissing ? "processes:components.form.validation.responsibleRequired" : `${texts}.alert.noResponsible`)}
      addButtonText={t(`${texts}.buttons.addResponsible`)}
      content={(_, index, isClone) => (
        <CloneFormWrapper isClone={isClone}>
          <Responsible name={name} index={index} />
        </CloneFormWrapper>
      )}
    />
  );
}
