/*
 * Renders the page of one quiz result: a main card with person, quiz, score and status, a
 * collapsed card with dates and reviewers, then the answers in order and the creation date.
 * `RecordPage` supplies the result, and each card derives its rows from that record. The second
 * card also looks up the people who reviewed single answers, by the ids in those answers. Links to
 * people carry the address of this result, so that their pages can lead back here.
 */
import {
  CalendarAddRegular,
  CalendarCheckmarkRegular,
  CertificateRegular,
  ClipboardCheckmarkRegular,
  NoteRegular,
  PeopleRegular,
  PersonArrowRightRegular,
  PersonRegular,
  TargetRegular,
  TimerRegular,
  TrophyRegular,
} from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { displayedScore } from "#common/quizScore.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { useUrlOfCandidate } from "#features/candidates/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { ElapsedTimeText } from "#kit/text/ElapsedTimeText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { quizResultStatusIcons } from "../icons.tsx";
import { results, type ResultEntry } from "../store.ts";
import { percentOf } from "../tests/rules.ts";
import { ReadOnlyAnswer } from "./AnswerBox.tsx";
import { RespondentName } from "./rows.tsx";
import { answersOf } from "./rules.ts";
import { useResultCommands } from "./useResultCommands.tsx";

/**
 * Fits both the final reviewer embedded in the result and a reviewer looked up by id, so
 * `personRow` can build rows for either. The position may be missing or null, and then the row has
 * no subtext.
 */
type Person = { id: string; name: string; readonly?: boolean; position?: { name: string } | null };

/** Returns the properties of links to people whose pages have a button back to the result. */
const backTo = ({ id }: ResultEntry) => ({
  returnTo: `${results.url}/${id}`,
  returnToTitle: "quizzes.results:pages.edit.buttons.backToResults",
});

/**
 * Shows the respondent, the quiz, the grades and the status, and below them a notice while the
 * status is "started". The rows for user and candidate are both built; the one without a person
 * gets an undefined text.
 */
function MainInfoBox(result: ResultEntry) {
  // The second namespace is loaded for the keys with the `quizzes:` prefix, such as the status
  // names.
  const { t } = useTranslation(["quizzes.results", "quizzes"]);
  const urlOfEmployee = useUrlOfPerson();
  const urlOfCandidate = useUrlOfCandidate();
  const { user, candidate, quiz, status, responsible, note } = result;
  const texts = "quizzes.results:components.mainInfoBox";
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  const [statusIcon, score] = [quizResultStatusIcons[status], displayedScore(result)];
  // The pass grade and the score are tested for presence, not truth, so 0 still gives a
  // percentage, while a missing value gives false. A note of only spaces is trimmed to an empty
  // string, and no viewer is created for it.
  return (
    <>
      <InfoBox
        title={t(`${texts}.sectionTitle`)}
        list={[
          { icon: PersonRegular, tooltip: tooltip("user"), text: user?.name, to: urlOfEmployee(user), ...backTo(result) },
          {
            icon: PersonRegular,
            tooltip: tooltip("candidate"),
            text: candidate?.name,
            to: urlOfCandidate(candidate),
            ...backTo(result),
          },
          { icon: CertificateRegular, tooltip: tooltip("quiz"), text: quiz?.name },
          {
            icon: TargetRegular,
            tooltip: tooltip("passGrade"),
            text: typeof quiz?.passGrade === "number" && `${formatNumber(percentOf(quiz.passGrade))}%`,
          },
          { icon: TrophyRegular, tooltip: tooltip("grade"), text: score !== undefined && `${formatNumber(percentOf(score))}%` },
          {
            icon: <ActionIcon {...statusIcon} title={tooltip("status")} />,
            text: <span style={{ color: `var(--${statusIcon.color}-text)` }}>{t(`quizzes:constants.resultStatus.${status}`)}</span>,
          },
          {
            show: !!responsible?.length,
            icon: PeopleRegular,
            text: t("quizzes:components.mainInfoBox.text.responsible"),
            sublist: responsible?.map((person) => ({
              id: person.id,
              icon: PersonRegular,
              tooltip: t("quizzes:components.responsibleUsers.tooltip.responsible"),
              text: person.name,
              to: urlOfEmployee(person),
              ...backTo(result),
            })),
          },
          {
            icon: NoteRegular,
            tooltip: tooltip("note"),
            disableTruncate: true,
            listItemClassName: "col-span-full",
            text: note?.trim() && (
              <ShowMoreText>
                <MarkdownViewer text={note} />
              </ShowMoreText>
            ),
          },
        ]}
      />
      {status === "started" && <Alert severity="info">{t(`${texts}.alert`)}</Alert>}
    </>
  );
}

/**
 * Stays outside the component so that `useRecords` receives the same object on each render.
 */
const reviewerJoins = { position: "position" };

/** Shows who assigned and reviewed the test, and the dates. The card starts collapsed. */
function AdditionalInfoBox(result: ResultEntry) {
  const { t } = useTranslation("quizzes.results");
  const { timezone } = useTimezone();
  const urlOf = useUrlOfPerson();
  const { assignedBy, assignedAt, createdAt, endedAt, reviewer, grade } = result;
  // A result may come without `answers`; the fallback keeps the `every` check below from failing.
  const answers = result.answers ?? [];
  const texts = "quizzes.results:components.additionalInfoBox";
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  const renderTime = (value: string | null) => value && <RelativeTimeText value={value} timezone={timezone} />;
  // Serves the list of answer reviewers and the final reviewer. In the final reviewer's row it is
  // spread first, so that the icon, tooltip and text after it win; for automatic grading nothing
  // is spread, and the row has no link.
  const personRow = (person: Person): InfoBoxRow => ({
    id: person.id,
    icon: PersonRegular,
    text: person.name,
    subtext: person.position?.name,
    to: urlOf(person),
    ...backTo(result),
  });
  // One question of another type is enough to make this false, and then the row names the reviewer
  // instead of the automatic grading.
  const isAutoGraded = !!grade && answers.every(({ questionType }) => questionType === "variants");
  // Drops answers without a reviewer and repeated ids: reviewers a, null, a, b become a, b. The
  // memo depends on `result.answers` because the fallback array above is a new one on every
  // render.
  const reviewerIds = useMemo(() => [...new Set(result.answers?.flatMap(({ reviewerId }) => reviewerId ?? []))], [result.answers]);
  // The row with these reviewers appears only once at least one of their records is available.
  const reviewers = useRecords<Person>("user", reviewerIds, reviewerJoins);
  return (
    <CardBox title={t(`${texts}.title`)} collapsible collapseStartState disablePadding disableHeaderDivider>
      <InfoRows
        className="px-1 pb-3 sm:px-2"
        list={[
          { icon: PersonArrowRightRegular, tooltip: tooltip("assignedBy"), text: assignedBy?.name },
          { icon: CalendarAddRegular, tooltip: tooltip("assignment"), text: renderTime(assignedAt) },
          { icon: CalendarCheckmarkRegular, tooltip: tooltip("dateFilling"), text: renderTime(createdAt) },
          {
            icon: TimerRegular,
            tooltip: tooltip("timeFilling"),
            text: <ElapsedTimeText value={createdAt} refDate={endedAt ?? undefined} diffUnits={["hours", "minutes", "seconds"]} />,
          },
          {
            ...(reviewer && !isAutoGraded && personRow(reviewer)),
            icon: ClipboardCheckmarkRegular,
            tooltip: tooltip("finalReviewer"),
            text: isAutoGraded ? t(`${texts}.text.auto`) : reviewer?.name,
          },
          {
            show: reviewers.length > 0,
            icon: PeopleRegular,
            text: `${tooltip("questionsReviewer")}:`,
            sublist: reviewers.map(personRow),
          },
        ]}
      />
    </CardBox>
  );
}

/**
 * Creates an element instead of calling `RespondentName` directly, so that hooks inside it belong
 * to its own component.
 */
const title = (result: ResultEntry) => <RespondentName {...result} />;

/** Shows the result of a test with its answers. */
export const ResultPage = () => (
  <RecordPage of={results} title={title} commands={useResultCommands("page")}>
    {(result) => (
      <>
        <MainInfoBox {...result} />
        <AdditionalInfoBox {...result} />
        {answersOf(result)?.map((answer, index) => (
          <ReadOnlyAnswer key={answer.id} {...{ answer, index }} />
        ))}
        <SystemInfoBox createdAt={result.createdAt} />
      </>
    )}
  </RecordPage>
);
