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
import { useTranslation } from "react-i18next";
import { shownScore } from "#common/quizScore.ts";
import { writeNumber } from "#core/i18n/numbers.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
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
import { quizResultStatusIcons } from "../marks.tsx";
import { results, type ResultEntry } from "../store.ts";
import { percentOf } from "../tests/rules.ts";
import { ReadOnlyAnswer } from "./AnswerBox.tsx";
import { RespondentName } from "./rows.tsx";
import { answersOf } from "./rules.ts";
import { useResultCommands } from "./useResultCommands.tsx";

type Person = { id: string; name: string; position?: { name: string } | null };

const readKeys = { users: "users.module.read", candidates: "candidates.information.main.read" } as const;

/** Returns a function that creates links to people, if the user may open their pages. */
function useWayTo(result: ResultEntry) {
  const can = useCan();
  return (section: keyof typeof readKeys, { id }: Person) =>
    can(readKeys[section]) && {
      to: `/${section}/${id}`,
      returnTo: `${results.address}/${result.id}`,
      returnToTitle: "quizzes.results:pages.edit.buttons.backToResults",
    };
}

function MainInfoBox(result: ResultEntry) {
  const { t } = useTranslation(["quizzes.results", "quizzes"]);
  const wayTo = useWayTo(result);
  const { user, candidate, quiz, status, responsible, note } = result;
  const texts = "quizzes.results:components.mainInfoBox";
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  const [mark, score] = [quizResultStatusIcons[status], shownScore(result)];
  return (
    <>
      <InfoBox
        title={t(`${texts}.sectionTitle`)}
        list={[
          { icon: PersonRegular, tooltip: tooltip("user"), text: user?.name, ...(user && wayTo("users", user)) },
          {
            icon: PersonRegular,
            tooltip: tooltip("candidate"),
            text: candidate?.name,
            ...(candidate && wayTo("candidates", candidate)),
          },
          { icon: CertificateRegular, tooltip: tooltip("quiz"), text: quiz?.name },
          {
            icon: TargetRegular,
            tooltip: tooltip("passGrade"),
            text: typeof quiz?.passGrade === "number" && `${writeNumber(percentOf(quiz.passGrade))}%`,
          },
          { icon: TrophyRegular, tooltip: tooltip("grade"), text: score !== undefined && `${writeNumber(percentOf(score))}%` },
          {
            icon: <ActionIcon {...mark} title={tooltip("status")} />,
            text: <span style={{ color: `var(--${mark.color}-text)` }}>{t(`quizzes:constants.resultStatus.${status}`)}</span>,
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
              ...wayTo("users", person),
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

/** Shows who assigned and reviewed the test, and the dates. */
function AdditionalInfoBox(result: ResultEntry) {
  const { t } = useTranslation("quizzes.results");
  const { timezone } = useTimezone();
  const wayTo = useWayTo(result);
  const { assignedBy, assignedAt, createdAt, endedAt, reviewer, grade } = result;
  const answers = result.answers ?? [];
  const texts = "quizzes.results:components.additionalInfoBox";
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  const moment = (value: string | null) => value && <RelativeTimeText value={value} timezone={timezone} />;
  const personRow = (person: Person): InfoBoxRow => ({
    id: person.id,
    icon: PersonRegular,
    text: person.name,
    subtext: person.position?.name,
    ...wayTo("users", person),
  });
  const isJudgedByItself = !!grade && answers.every(({ questionType }) => questionType === "variants");
  const judges = new Map(answers.flatMap(({ reviewer: judge }) => (judge ? [[judge.id, judge] as const] : [])));
  return (
    <CardBox title={t(`${texts}.title`)} collapsible collapseStartState disablePadding disableHeaderDivider>
      <InfoRows
        className="px-1 pb-3 sm:px-2"
        list={[
          { icon: PersonArrowRightRegular, tooltip: tooltip("assignedBy"), text: assignedBy?.name },
          { icon: CalendarAddRegular, tooltip: tooltip("assignment"), text: moment(assignedAt) },
          { icon: CalendarCheckmarkRegular, tooltip: tooltip("dateFilling"), text: moment(createdAt) },
          {
            icon: TimerRegular,
            tooltip: tooltip("timeFilling"),
            text: <ElapsedTimeText value={createdAt} refDate={endedAt ?? undefined} diffUnits={["hours", "minutes", "seconds"]} />,
          },
          {
            ...(reviewer && !isJudgedByItself && personRow(reviewer)),
            icon: ClipboardCheckmarkRegular,
            tooltip: tooltip("finalReviewer"),
            text: isJudgedByItself ? t(`${texts}.text.auto`) : reviewer?.name,
          },
          {
            show: judges.size > 0,
            icon: PeopleRegular,
            text: `${tooltip("questionsReviewer")}:`,
            sublist: [...judges.values()].map(personRow),
          },
        ]}
      />
    </CardBox>
  );
}

const title = (result: ResultEntry) => <RespondentName {...result} />;

/** Shows the result of a test with its answers. */
export const ResultPage = () => (
  <RecordPage of={results} title={title} commands={useResultCommands("page")}>
    {(result) => (
      <>
        <MainInfoBox {...result} />
        <AdditionalInfoBox {...result} />
        {answersOf(result)?.map((answer, place) => (
          <ReadOnlyAnswer key={answer.id} {...{ answer, place }} />
        ))}
        <SystemInfoBox createdAt={result.createdAt} />
      </>
    )}
  </RecordPage>
);
