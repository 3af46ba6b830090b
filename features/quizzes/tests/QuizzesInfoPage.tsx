/*
 * Renders the page of one test: a box with its settings, the description, and a card for each
 * question. `RecordPage` supplies the loaded test and takes the menu commands. The questions are
 * sorted by `ordering` on a copy, because the record must not be changed in place, and a missing
 * `ordering` counts as 0. Whether grading is automatic is worked out from the pass grade and the
 * question types, and it decides both the footer message and whether responsible people are
 * listed.
 */
import {
  ArrowShuffleOffRegular,
  ArrowShuffleRegular,
  ArrowUndoRegular,
  BriefcaseRegular,
  PeopleRegular,
  PersonRegular,
  TargetRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { isGradedAutomatically } from "#common/quizScore.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { quizStatusIcons } from "../icons.tsx";
import { OptionsView } from "../questions/OptionsView.tsx";
import { quizzes, type QuizEntry } from "../store.ts";
import { AutoTestAlert } from "./AutoTestAlert.tsx";
import { percentOf } from "./rules.ts";
import { useTestCommands } from "./useTestCommands.tsx";

/**
 * Prefix for the texts of the settings box. The question cards below use full keys instead.
 */
const texts = "quizzes:components.mainInfoBox";

/**
 * Unwraps the optional list, its entry and the optional `question`, which leaves the type of a
 * question that is present. Callers must therefore check for a missing question before they render
 * a card.
 */
type QuestionRecord = NonNullable<NonNullable<QuizEntry["questions"]>[number]["question"]>;

/** Shows the settings of a test and who is responsible for it. */
function MainInfoBox({ id, status, passGrade, backtrack, vacancies, responsible, questions }: QuizEntry) {
  const { t } = useTranslation("quizzes");
  // Returns a function that maps a person to a link. The hook is called once here, as hooks may
  // not be called inside the `map` over the people.
  const urlOf = useUrlOfPerson();
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  // Besides the icon, this entry supplies a color name that is inserted into a CSS variable: a
  // color "lime" would read `--lime-text`. A new status needs an entry here, or reading its color
  // fails.
  const statusIcon = quizStatusIcons[status];
  // Entries without a question add `[]`, which `flatMap` drops, so the grading rule sees the types
  // of existing questions only.
  const types = (questions ?? []).flatMap(({ question }) => question?.type ?? []);
  // Used twice below: it selects the alert in the footer, and it hides the responsible people when
  // nobody has to grade by hand.
  const isAutoTest = isGradedAutomatically(passGrade, types);
  // Leaves out entries whose user is missing. The length check below thus counts real people, and
  // the heading does not appear above an empty sublist.
  const people = (responsible ?? []).flatMap(({ user }) => user ?? []);
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      footer={
        <div className="w-full">
          <AutoTestAlert isAutoTest={isAutoTest} />
        </div>
      }
      list={[
        { icon: BriefcaseRegular, tooltip: tooltip("vacanciesNames"), text: vacancies?.map(({ name }) => name).join(", ") },
        {
          icon: <ActionIcon {...statusIcon} title={tooltip("status")} />,
          text: <span style={{ color: `var(--${statusIcon.color}-text)` }}>{t(`quizzes:constants.status.${status}`)}</span>,
        },
        {
          icon: TargetRegular,
          tooltip: tooltip("passGrade"),
          text: typeof passGrade === "number" && t(`${texts}.text.passGrade`, { percent: formatNumber(percentOf(passGrade)) }),
        },
        { icon: ArrowUndoRegular, tooltip: tooltip("backtrack"), text: t(`${texts}.text.backtrack.${backtrack}`) },
        {
          show: people.length > 0 && !isAutoTest,
          icon: PeopleRegular,
          text: t(`${texts}.text.responsible`),
          sublist: people.map((person) => ({
            id: person.id,
            icon: PersonRegular,
            tooltip: t("quizzes:components.responsibleUsers.tooltip.responsible"),
            text: person.name,
            to: urlOf(person),
            returnTo: `/tests/${id}`,
            returnToTitle: "quizzes:pages.edit.buttons.backToQuizzes",
          })),
        },
      ]}
    />
  );
}

/**
 * Renders one question as a card. The shuffle icon and the options appear for the type "variants"
 * alone, while the text and the note appear for any type if they are not empty. `index` starts at
 * 0, so index 0 with the name "Basics" gives the title "1. Basics".
 */
function Question({ index, question }: { index: number; question: QuestionRecord }) {
  // Loads two namespaces because the shuffle tooltip belongs to the texts of the question bank.
  const { t } = useTranslation(["quizzes", "quizzes.questions"]);
  // `shuffle` may be absent, so the text key uses `!!shuffle`, which yields "true" or "false" and
  // never "undefined".
  const { name, text, type, shuffle, options, note } = question;
  return (
    <CardBox
      title={`${index + 1}. ${name}`}
      headerProps={{
        action: type === "variants" && (
          <ActionIcon
            icon={shuffle ? ArrowShuffleRegular : ArrowShuffleOffRegular}
            color={shuffle ? "lime" : "red"}
            title={t(`quizzes.questions:components.mainInfoBox.text.shuffle.${!!shuffle}`)}
          />
        ),
      }}
    >
      {text && (
        <ShowMoreText>
          <MarkdownViewer text={text} className="wrap-anywhere" />
        </ShowMoreText>
      )}
      {type === "variants" && !!options?.length && <OptionsView list={options} />}
      {note && (
        <div className="border-t border-line-soft pt-3">
          <h3 className="mb-1 text-xs font-semibold text-muted">{t("quizzes:pages.info.text.note")}</h3>
          <MarkdownViewer text={note} />
        </div>
      )}
    </CardBox>
  );
}

/** Shows a test with the correct options. */
export const QuizzesInfoPage = () => (
  <RecordPage of={quizzes} commands={useTestCommands("page")}>
    {(quiz) => (
      <>
        <MainInfoBox {...quiz} />
        <DescriptionBox description={quiz.description} titleName="description" />
        {(quiz.questions ?? [])
          .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
          .map(({ id, question }, index) => question && <Question key={id} {...{ index, question }} />)}
      </>
    )}
  </RecordPage>
);
