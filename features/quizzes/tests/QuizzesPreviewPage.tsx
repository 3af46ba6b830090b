/*
 * Lets an employee walk through a test in the form that respondents use. The stored test is first
 * converted to the respondent's question shape, then its options are sorted once, and the external
 * form is shown until the last question is passed. Progress is kept in component state and nothing
 * here sends answers. A change in the converted questions changes the key of `Preview`, which
 * remounts it and starts again from the first question.
 */
import { CheckmarkCircleRegular } from "@fluentui/react-icons";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { optionsTypeOf } from "#common/quizScore.ts";
import { DraftsIndicator } from "#kit/drafts/DraftsIndicator.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { LinkMessage } from "#kit/page/LinkPage.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { withSortedOptions, type UnsortedQuestion } from "../external/attempt.ts";
import { QuizzesExternalForm } from "../external/QuizzesExternalForm.tsx";
import { quizzes, type QuizEntry } from "../store.ts";

/** Returns the questions as the service would send them to a respondent. */
const toExternalQuestions = (entry: QuizEntry): UnsortedQuestion[] =>
  (entry.questions ?? []).flatMap(({ question }) => {
    // An entry can lack its question, and returning `[]` makes `flatMap` leave it out.
    if (!question) return [];
    // Picks the fields by name, so other fields of the record do not reach the form.
    // `optionsTypeOf` gets the full options, before they are reduced to the four fields below.
    const { id, type, shuffle, text, tags, options } = question;
    return {
      id,
      type,
      shuffle,
      text,
      tags: (tags ?? []).map(({ name }) => ({ name })),
      optionsType: optionsTypeOf(options ?? []),
      options: (options ?? []).map((option) => ({
        id: option.id,
        label: option.label,
        ordering: option.ordering,
        answerOptionId: option.id,
      })),
    };
  });

function Preview({ item, questions: unsorted }: { item: QuizEntry; questions: UnsortedQuestion[] }) {
  const { t } = useTranslation("quizzes");
  // The initializer runs once per mount, so the options keep their order while the user moves
  // between questions. Later changes of `unsorted` have no effect here and arrive through the
  // remount instead.
  const [questions] = useState(() => unsorted.map(withSortedOptions));
  // Becomes true on the last index: with 3 questions, index 2 finishes the preview, while 0 and 1
  // leave it false.
  const [isFinished, setFinished] = useState(false);
  if (!isFinished)
    return <QuizzesExternalForm entity={item} questions={questions} onNext={(_, index) => setFinished(index === questions.length - 1)} />;
  return (
    <LinkMessage icon={<CheckmarkCircleRegular className="text-success" />} title={t("quizzes:pages.preview.success")}>
      {t("quizzes:pages.preview.successDescription")}
    </LinkMessage>
  );
}

/** Shows a test as respondents see it. Answers are not saved. */
export function QuizzesPreviewPage() {
  const { t } = useTranslation("quizzes");
  const { item } = quizzes.hooks.useItem();
  // Without a loaded test the list is empty and no preview is mounted. That matters because
  // `Preview` sorts its questions only on mount.
  const questions = useMemo(() => (item ? toExternalQuestions(item) : []), [item]);
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton text={t("quizzes:pages.preview.button.backToQuiz")} />}
          end={item && <DraftsIndicator id={item.id} />}
        />
        {/* the key restarts the preview when the questions change */}
        {item && questions.length > 0 && <Preview key={JSON.stringify(questions)} {...{ item, questions }} />}
      </PageContainer>
    </PageWrapper>
  );
}
