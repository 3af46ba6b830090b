/*
 * Turns the approval steps of a leave policy into one flat list of rows. Steps are sorted first,
 * then the people within each step, and a step's title row comes directly before its people.
 */
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { usePersonLabel } from "#kit/person/usePersonLabel.ts";
import { leaveIcons } from "./icons.ts";
import type { LeavePolicyEntry } from "./store.ts";

const texts = "leave.requests:components.responsibleUsersInfoBox";
/**
 * A missing ordering counts as 0, so orderings 2, none, 1 come out as none, 1, 2. Equal orderings
 * keep their given order, as the sort is stable.
 */
const byOrder = (one: { ordering?: number | null }, other: { ordering?: number | null }) => (one.ordering ?? 0) - (other.ordering ?? 0);

/** Lists the approvers of a policy by step. */
export function LeaveResponsibleUsersInfoBox({ responsibles }: { responsibles: NonNullable<LeavePolicyEntry["responsibles"]> }) {
  // The second namespace is needed for the step titles, which come from the policy texts.
  const { t } = useTranslation(["leave.requests", "leave.policies"]);
  const labelOf = usePersonLabel();
  const rows = responsibles.toSorted(byOrder).flatMap(({ type, responsibleUsers }): InfoBoxRow[] => {
    const icon = leaveIcons[type];
    // A step without users still yields its title row.
    const people = (responsibleUsers ?? []).toSorted(byOrder).map(({ user }) => labelOf(user));
    return [
      // "supervisor" or "department head", for example; particular approvers have no title and are only listed by name
      {
        icon,
        tooltip: t(`${texts}.responsible`),
        show: type !== "particular",
        text: t(`leave.policies:components.responsibleUsersField.title.${type}`),
      },
      ...people.map((person) => ({ icon, tooltip: t(`${texts}.responsibleUser`), ...person })),
    ];
  });
  return <InfoBox title={t(`${texts}.title`)} list={rows} listClassName="grid-cols-1" />;
}
