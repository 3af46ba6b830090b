/*
 * Shows one question: a box with its type, shuffling, collections and tags, then the text with the
 * options, the note and the dates. The record page passes the question to a render function, which
 * spreads it into the box. The link back leads to the list of the first collection of the
 * question, or gets no collection if there is none. Options appear if the type is "variants" and
 * the list is not empty.
 */
import {
  ArrowShuffleOffRegular,
  ArrowShuffleRegular,
  FolderProhibitedRegular,
  FolderRegular,
  TagRegular,
  TextBulletListSquareRegular,
} from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { CardBox } from "#kit/card/CardBox.tsx";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { questions, type QuestionEntry } from "../store.ts";
import { questionsUrl } from "./questionsUrl.ts";
import { OptionsView } from "./OptionsView.tsx";

const texts = "quizzes.questions:components.mainInfoBox";

/** Shows the type, the collections and the tags of a question. */
function MainInfoBox({ type, shuffle, collections = [], tags }: QuestionEntry) {
  // Two namespaces are needed, because the names of the types are in "quizzes". The value of
  // `shuffle` is part of a key, so true and false need a text each. For types other than
  // "variants" the text of that row is false.
  const { t } = useTranslation(["quizzes.questions", "quizzes"]);
  // Serves as tooltip and as text of the row. The default `[]` replaces undefined but not null,
  // which is why the collections are still read with `?.`.
  const collectionsText = t(`${texts}.text.${collections?.length ? "collections" : "noCollections"}`);
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      list={[
        { icon: TextBulletListSquareRegular, tooltip: t(`${texts}.tooltip.type`), text: t(`quizzes:constants.questions.type.${type}`) },
        {
          icon: shuffle ? ArrowShuffleRegular : ArrowShuffleOffRegular,
          tooltip: t(`${texts}.tooltip.shuffle`),
          text: type === "variants" && t(`${texts}.text.shuffle.${shuffle}`),
        },
        {
          icon: collections?.length ? FolderRegular : FolderProhibitedRegular,
          tooltip: collectionsText,
          text: collectionsText,
          sublist: collections?.map(({ id, title }) => ({ id, icon: FolderRegular, text: title, to: questionsUrl(id) })),
        },
        { icon: TagRegular, tooltip: t(`${texts}.tooltip.tags`), text: tags?.map(({ name }) => name).join(", ") },
      ]}
    />
  );
}

/** Shows a question with its correct options. */
export const QuestionsInfoPage = () => (
  <RecordPage of={questions} backTo={(question) => questionsUrl(question?.collections?.[0]?.id)}>
    {(question) => (
      <>
        <MainInfoBox {...question} />
        <CardBox>
          <MarkdownViewer text={question.text} className="wrap-anywhere" />
          {question.type === "variants" && !!question.options?.length && <OptionsView list={question.options} />}
        </CardBox>
        <DescriptionBox description={question.note} titleName="notes" />
        <SystemInfoBox createdAt={question.createdAt} updatedAt={question.updatedAt} />
      </>
    )}
  </RecordPage>
);
