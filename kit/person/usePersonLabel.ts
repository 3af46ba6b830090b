import { useTranslation } from "react-i18next";
import { isCurrentEmployee, type UserStatus } from "#common/records/user.ts";
import type { InfoBoxRow } from "../card/InfoBoxRow.tsx";

type Named = { name: string; status?: UserStatus; position?: { name: string } | null };

const texts = "core:components.namedPerson";

/** Returns a function that renders a responsible person, with a note if the person was dismissed and has to be replaced. */
export function usePersonLabel() {
  const { t } = useTranslation("core");
  return (person: Named | null | undefined): Pick<InfoBoxRow, "text" | "subtext" | "subTextClassName"> => {
    if (!person) return { text: t(`${texts}.nobody`), subtext: t(`${texts}.choose`), subTextClassName: "text-warning" };
    if (!isCurrentEmployee(person.status)) return { text: person.name, subtext: t(`${texts}.gone`), subTextClassName: "text-warning" };
    return { text: person.name, subtext: person.position?.name };
  };
}
