/*
 * Lists the earlier access rights in one section per type of subject, each row with a select for
 * the access and a button to remove it. The component holds no state: the parent supplies the
 * grants that are left and their current access, and the callbacks hand each change back to it.
 * Read permissions decide for a whole section whether its rows can be edited.
 */
import { DeleteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { AccessType } from "#common/records/knowledge.ts";
import { employeeJoins, type Employee } from "#core/records/employee.ts";
import { useRecord } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { UsersTestPeriodRow } from "#features/users/public.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { Grant } from "../store.ts";
import { AccessTypeSelect } from "./AccessTypeSelect.tsx";
import { idOf, readPermission, subjects } from "./subjects.ts";

type GrantListProps = {
  /** Access rights from before the dialog opened, without those that the user has removed in it. */
  grants: Grant[];
  /**
   * Gives the access currently set in the form. The grant's own `accessType` is still the one that
   * was loaded, so showing that would hide the user's change.
   */
  accessTypeOf: (grant: Grant) => AccessType | undefined;
  isPublic: boolean;
  onChange: (grant: Grant, type: AccessType) => void;
  /**
   * The parent takes the entry out of the form, and the row disappears because the grant is no
   * longer passed in.
   */
  onRemove: (grant: Grant) => void;
};

/**
 * Takes the first joined record that is present, and an empty string if there is none. People need
 * it too, for the labels of the select and the button, although their row shows more than a name.
 */
const nameOf = ({ user, department, position, group }: Grant) => (user ?? department ?? position ?? group)?.name ?? "";

/** Shows an employee's photo, name and position. The row also marks employees on probation. */
const Person = ({ id }: { id: Id }) => <UsersTestPeriodRow item={useRecord<Employee>("user", id, employeeJoins)} />;

/** Lists the existing access rights by people, departments, positions and groups. */
export function GrantList({ grants, accessTypeOf, isPublic, onChange, onRemove }: GrantListProps) {
  const { t } = useTranslation("knowledge");
  const can = useCan();
  return subjects.map((subject) => {
    // The sections follow the order of `subjects`; within a section the grants keep the order they
    // came in.
    const subjectGrants = grants.filter(({ entityType }) => entityType === subject);
    if (subjectGrants.length === 0) return null;
    // Without the permission the rows are still listed, so the user sees that access exists, but
    // they are dimmed, the select is disabled and the remove button is left out.
    const isFixed = !can(readPermission[subject]);
    return (
      <section key={subject} className="px-5 py-3">
        <h3 className="mb-1 text-xs font-semibold text-muted">{t(`knowledge:components.accessEntitiesField.type.${subject}`)}</h3>
        <ul className={isFixed ? "opacity-60" : ""}>
          {subjectGrants.map((grant) => (
            <li key={idOf(grant)} className="flex min-h-11 items-center gap-3 border-b border-line-soft py-1 last:border-0">
              <div className="min-w-0 flex-1">
                {grant.userId ? <Person id={grant.userId} /> : <OverflowText className="text-ink">{nameOf(grant)}</OverflowText>}
              </div>
              <AccessTypeSelect
                name={nameOf(grant)}
                selected={accessTypeOf(grant)}
                isPublic={isPublic}
                disabled={isFixed}
                onChange={(type) => onChange(grant, type)}
              />
              {!isFixed && (
                <TooltipIconButton
                  title={t("knowledge:components.accessEntitiesField.tooltip.delete")}
                  buttonProps={{ "aria-label": `${t("knowledge:components.accessEntitiesField.tooltip.delete")} ${nameOf(grant)}` }}
                  onClick={() => onRemove(grant)}
                >
                  <DeleteRegular fontSize={16} />
                </TooltipIconButton>
              )}
            </li>
          ))}
        </ul>
      </section>
    );
  });
}
