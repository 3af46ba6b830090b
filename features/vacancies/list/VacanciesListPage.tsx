import { useTranslation } from "react-i18next";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { HotIcon, vacancyStatusIcons } from "../marks.tsx";
import { vacancies, type VacancyEntry } from "../store.ts";
import { useVacancyCommands } from "../useVacancyCommands.tsx";

const Name = ({ name, isHot }: VacancyEntry) => (
  <span className="flex min-w-0 items-center gap-1.5">
    {isHot && <HotIcon />}
    <OverflowText component="span" className="font-semibold text-ink">
      {name}
    </OverflowText>
  </span>
);
function Status({ status }: VacancyEntry) {
  const { t } = useTranslation("vacancies");
  return <StatusText {...vacancyStatusIcons[status]}>{t(`vacancies:constants.status.${status}`)}</StatusText>;
}
const line = ({ status }: VacancyEntry) => vacancyStatusIcons[status];

const columns: RecordColumn<VacancyEntry>[] = [
  {
    title: "name",
    name: "name",
    type: "text",
    width: { xs: "1fr", lg: "27fr" },
    noTypography: true,
    line,
    content: (vacancy) => <Name {...vacancy} />,
  },
  { title: "department", name: "department", type: "text", width: { xl: "16fr" }, content: ({ department }) => department?.name ?? "-" },
  { title: "status", name: "status", type: "text", width: "120px", content: (vacancy) => <Status {...vacancy} /> },
  { title: "feedback", type: "text", width: { md: "110px" }, content: ({ feedback }) => feedback ?? "-" },
  {
    title: "updated",
    name: "updated_at",
    type: "date",
    width: { "2xl": "12fr" },
    content: ({ updatedAt, createdAt }) => updatedAt || createdAt,
  },
];

const card = (vacancy: VacancyEntry): CardListEntry => ({
  name: <Name {...vacancy} />,
  line: line(vacancy),
  content: <CardFacts of="vacancies" facts={{ department: vacancy.department?.name }} date={vacancy.updatedAt || vacancy.createdAt} />,
});

const filters = filterPanel(vacancies, () => import("./VacanciesFilters.tsx"));

/** The openings of the company. */
export const VacanciesListPage = () => (
  <RecordListPage of={vacancies} columns={columns} card={card} filters={filters} commands={useVacancyCommands("list")} />
);
