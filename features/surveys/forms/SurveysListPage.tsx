/*
 * Builds the list page of surveys from two descriptions of the same entry: `columns` for a table
 * and `card` for a compact card. Both get the name, the line, the number of results and the
 * anonymity from the same helpers, so a change to a helper shows in both layouts. `RecordListPage`
 * combines them with the store, the filters and the commands.
 */
import { useTranslation } from "react-i18next";
import { statusWidth } from "#kit/list/columns.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { NameWithIcon, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { Anonymity } from "../Anonymity.tsx";
import { surveyStatusIcons, SurveyTypeIcon } from "../constants.tsx";
import { surveys, type SurveyEntry } from "../store.ts";
import { useSurveyCommands } from "./useSurveyCommands.tsx";

const texts = "surveys:pages.list.columnText";

const Name = ({ name, type }: SurveyEntry) => <NameWithIcon icon={<SurveyTypeIcon type={type} />}>{name}</NameWithIcon>;

/** Returns the number of results. Evaluations have none here, since their runs have a list of their own. */
const results = ({ type, submitted = 0 }: SurveyEntry) => (type === "evaluation" ? "-" : submitted);

function Status({ status }: SurveyEntry) {
  const { t } = useTranslation("surveys");
  return <StatusText {...surveyStatusIcons[status]}>{t(`${texts}.status.${status}`)}</StatusText>;
}

/**
 * Returns the same entry that `Status` spreads into its text, so the line and the text of a status
 * cannot disagree.
 */
const line = ({ status }: SurveyEntry) => surveyStatusIcons[status];

const columns: RecordColumn<SurveyEntry>[] = [
  nameColumn({ width: { xs: "1fr", lg: "27fr" }, line, Name }),
  { title: "results", type: "text", width: { md: "110px" }, content: results },
  {
    title: "anonymity",
    type: "text",
    width: { md: "110px" },
    content: ({ isAnonymous }) => <Anonymity of="surveys" isAnonymous={isAnonymous} />,
  },
  { title: "status", name: "status", type: "text", width: { lg: statusWidth }, content: (survey) => <Status {...survey} /> },
  updatedColumn({ xl: "12fr" }),
];

/**
 * The card has no text for the status, which is expressed only by `line`. An entry without
 * `updatedAt` shows the date of its creation.
 */
const card = (survey: SurveyEntry): CardListEntry => ({
  name: <Name {...survey} />,
  line: line(survey),
  content: (
    <>
      <Anonymity of="surveys" isAnonymous={survey.isAnonymous} asText />
      <CardDetails of="surveys" details={{ results: results(survey) }} date={survey.updatedAt || survey.createdAt} />
    </>
  ),
});

/**
 * The import starts only when the function is called, so the filters and the vacancy select they
 * need are not loaded together with this module.
 */
const filters = filterPanel(surveys, () => import("./SurveysFilters.tsx"));

export const SurveysListPage = () => (
  <RecordListPage of={surveys} columns={columns} card={card} filters={filters} commands={useSurveyCommands("list")} />
);
