/*
 * Adapts the shared dictionary list page to departments. A row shows an icon for its head before
 * the note and its counts after it, and the page gets an additional button that leads to the
 * company map. The render functions stay outside the component because they depend on the entry
 * alone.
 */
import { OrganizationRegular, PersonStarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { isCurrentEmployee } from "#common/records/user.ts";
import { useCan } from "#core/session/useAuth.ts";
import { RowCount } from "#kit/dictionary/RowCount.tsx";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { departments, type DepartmentEntry } from "./store.ts";

/** Dismissed and blocked employees lead nobody. */
const renderHead = ({ headUser }: DepartmentEntry) =>
  headUser &&
  isCurrentEmployee(headUser.status) && (
    <ClampedTooltip title={headUser.name}>
      <PersonStarRegular fontSize={16} role="img" aria-hidden={false} />
    </ClampedTooltip>
  );

/**
 * A missing number of vacancies counts as 0, so 12 users without one read "12 / 0".
 */
const renderCounts = ({ usersCount, vacanciesCount = 0 }: DepartmentEntry) => (
  <RowCount tooltipKey="departments:pages.list.tooltip.candidatesVacancies">
    {usersCount} / {vacanciesCount}
  </RowCount>
);

export function DepartmentsList() {
  const { t } = useTranslation("departments");
  const navigate = useNavigate();
  // `useCan` is a hook that returns the check, so it has to run on every render; its result merely
  // decides whether the map button shows.
  const canOpenMap = useCan()("users.information.job.other.read");
  const caption = t("departments:pages.list.tooltip.departmentsTree");
  const companyMapItem: ActionsMenuItem = {
    type: "action",
    text: caption,
    tooltip: caption,
    icon: <OrganizationRegular />,
    // a separate button from this window width, otherwise an entry of the menu
    separate: "md",
    show: canOpenMap,
    // The navigation state carries this list's address and the translation key of a title, not the
    // translated text, for the way back from the map.
    action: () =>
      navigate("/users/company-map", {
        state: { returnTo: departments.url, returnToTitle: "departments:pages.list.title.returnToTitle" },
      }),
  };
  return <DictionaryListPage of={departments} beforeNote={renderHead} afterNote={renderCounts} tools={[companyMapItem]} />;
}
