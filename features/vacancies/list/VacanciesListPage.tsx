/*
 * Configures the generic record list for vacancies, as a table through columns and as cards
 * through card. Both take the name and the status line from the same helpers, so a vacancy looks
 * alike in either form. The commands come from a hook, while the columns and the filter panel are
 * built once when the module loads.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { NameWithIcon, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { HotIcon, vacancyStatusIcons } from "../icons.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";
import { useVacancyCommands } from "../useVacancyCommands.tsx";

const Name = ({ name, isHot }: VacancyEntry) => <NameWithIcon icon={isHot && <HotIcon />}>{name}</NameWithIcon>;
function Status({ status }: VacancyEntry) {
  const { t } = useTranslation("vacancies");
  return <StatusText {...vacancyStatusIcons[status]}>{t(`vacancies:constants.status.${status}`)}</StatusText>;
}
/**
 * Hands over the whole entry of the map, icon as well as colour.
 */
const line = ({ status }: VacancyEntry) => vacancyStatusIcons[status];

/**
 * The dash stands for a missing value only: feedback of 0 is still shown as 0, because ?? replaces
 * null and undefined.
 */
const columns: RecordColumn<VacancyEntry>[] = [
  nameColumn({ width: { xs: "1fr", lg: "27fr" }, line, Name }),
  { title: "department", name: "department", type: "text", width: { xl: "16fr" }, content: ({ department }) => department?.name ?? "-" },
  { title: "status", name: "status", type: "text", width: statusWidth, content: (vacancy) => <Status {...vacancy} /> },
  { title: "feedback", type: "text", width: { md: "110px" }, content: ({ feedback }) => feedback ?? "-" },
  updatedColumn({ "2xl": "12fr" }),
];

/**
 * A vacancy that has no update date shows its creation date instead.
 */
const card = (vacancy: VacancyEntry): CardListEntry => ({
  name: <Name {...vacancy} />,
  line: line(vacancy),
  content: <CardDetails of="vacancies" details={{ department: vacancy.department?.name }} date={vacancy.updatedAt || vacancy.createdAt} />,
});

const filters = filterPanel(vacancies, () => import("./VacanciesFilters.tsx"));

/**
 * The commands hook runs during render, so its call must stay inside the component and
 * unconditional.
 */
export const VacanciesListPage = () => (
  <RecordListPage of={vacancies} columns={columns} card={card} filters={filters} commands={useVacancyCommands("list")} />
);
