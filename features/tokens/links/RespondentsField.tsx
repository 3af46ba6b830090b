/*
 * Edits the `respondents` value of the surrounding form, a list with one selection per type.
 * `useEmptySelections` supplies the list for the form's default values. From then on the list
 * itself decides which groups the accordion offers: each picker writes the ids of its own entry,
 * and the switch for all employees replaces the employee entries as a whole.
 */
import Alert from "@mui/material/Alert";
import FormControlLabel from "@mui/material/FormControlLabel";
import Switch from "@mui/material/Switch";
import type { ComponentType } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { RespondentType } from "#common/kinds.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CandidatesMultiSelectField } from "#features/candidates/public.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { GroupsMultiSelectField } from "#features/groups/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { useFieldMessage } from "#kit/form/useField.ts";
import { useFieldState } from "#kit/form/useFieldState.ts";
import { GroupAccordion } from "./GroupAccordion.tsx";
import type { LinkRespondentGroup, Links } from "./linkTypes.ts";

/**
 * Serves as the key in the form values and as the prefix of the pickers' field names, so the
 * form's default values must use the same key.
 */
const name = "respondents";
export type RespondentsValues = { [name]: LinkRespondentGroup[] };

/**
 * A type without a picker, such as "allUsers", gets no group in the accordion.
 */
const pickers: Partial<Record<RespondentType, ComponentType<{ name?: string; label?: string }>>> = {
  users: UsersMultiSelectField,
  departments: DepartmentsMultiSelectField,
  positions: PositionsMultiSelectField,
  groups: GroupsMultiSelectField,
  candidates: CandidatesMultiSelectField,
};
const emptySelection = (entityType: RespondentType): LinkRespondentGroup => ({ entityType, entityIds: [] });

/** Returns the ways in which the user may select employees: individually, or all of a department, position or group. */
function useEmployeeTypes({ permissions }: Links): RespondentType[] {
  const can = useCan();
  // Without the permission to assign to users, departments, positions and groups are not offered
  // either, even if the user may read them.
  if (!can(permissions.users)) return [];
  // A user who may read groups but neither departments nor positions gets "users" and "groups".
  const unitTypes = (["departments", "positions", "groups"] as const).filter((type) => can(`${type}.module.read`));
  return ["users", ...unitTypes];
}

/** Returns an empty selection for each type of respondents that the user may select. */
export function useEmptySelections(of: Links, canSelectCandidates: boolean): LinkRespondentGroup[] {
  const can = useCan();
  const types = useEmployeeTypes(of);
  // Pushing is fine because `useEmployeeTypes` builds a new array on each call.
  if (canSelectCandidates && can(of.permissions.candidates)) types.push("candidates");
  return types.map(emptySelection);
}

/** Selects the respondents: all employees or some of each type, and candidates. */
export function RespondentsField({ of }: { of: Links }) {
  const { namespace } = of;
  const { t } = useTranslation(namespace);
  const { setValue, trigger } = useFormContext<RespondentsValues>();
  const selections: LinkRespondentGroup[] = useWatch({ name });
  const error = useFieldMessage()(useFieldState(name).error);
  const texts = `${namespace}:components.linkRespondentsField`;
  // The "allUsers" entry is the only record of the switch's position, so the switch follows the
  // form value.
  const isForAll = selections.some(({ entityType }) => entityType === "allUsers");
  const employeeTypes = useEmployeeTypes(of);
  const canSelectEmployees = employeeTypes.length > 0;

  // the error is about all selections together, but a picker only validates its own
  useEffectOn(() => {
    // Only an error that is already present is checked again. Otherwise a change of the selections
    // starts no validation here.
    if (error) void trigger(name);
  }, [selections]);

  function toggleAll() {
    // Chosen candidates survive the switch, but chosen employees do not. Users 1 and 2 with
    // candidate 7 become candidate 7 with "allUsers"; switching back keeps candidate 7 and leaves
    // each employee type empty.
    const candidates = selections.filter(({ entityType }) => entityType === "candidates");
    const employees = isForAll ? employeeTypes.map(emptySelection) : [emptySelection("allUsers")];
    // The whole list is replaced, as entries change in number and position: candidates move from
    // the last place to the first. `shouldDirty` makes the form count the switch as a change by
    // the user.
    setValue(name, [...candidates, ...employees], { shouldDirty: true });
  }
  // Users who may not select employees see no switch, and the candidates group starts open for
  // them.
  return (
    <div className="flex flex-col gap-3">
      {canSelectEmployees && (
        <FormControlLabel
          className="mr-3 self-end"
          labelPlacement="start"
          label={t(`${texts}.type.allUsers`)}
          control={<Switch checked={isForAll} onChange={toggleAll} />}
        />
      )}
      {isForAll && (
        <Alert severity="info" className="mx-5">
          {t(`${texts}.message.allUsers`)}
        </Alert>
      )}
      <GroupAccordion
        defaultOpen={canSelectEmployees ? undefined : "candidates"}
        groups={selections.flatMap(({ entityType, entityIds }, index) => {
          // The index must be that of the full list, since it becomes part of the field name, such
          // as `respondents.1.entityIds`. Entries without a picker are therefore dropped by
          // returning an empty array here, not by filtering beforehand, which would shift the
          // later indexes.
          const Picker = pickers[entityType];
          return Picker
            ? {
                id: entityType,
                title: t(`${texts}.type.${entityType}`),
                count: entityIds.length,
                content: (
                  <div className="px-5 pb-4">
                    <Picker name={`${name}.${index}.entityIds`} label="" />
                  </div>
                ),
              }
            : [];
        })}
      />
      {error && (
        <Alert severity="error" className="mx-5">
          {error}
        </Alert>
      )}
    </div>
  );
}
