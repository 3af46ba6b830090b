/*
 * Lists the questions of the bank beside a tree of collections. The selected collection lives in
 * the URL: choosing one writes the parameter, the next render reads it, and an effect copies it to
 * the filters of the list. The same id goes into the links back to this page and into the state
 * for a new question, so the user returns to the collection they came from. Sorting and adding
 * depend on the write permission.
 */
import {
  Add20Regular,
  ArrowClockwise20Regular,
  ArrowSort20Regular,
  FolderAdd20Regular,
  QuestionCircleRegular,
} from "@fluentui/react-icons";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useSearchParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ColumnDrawer } from "#kit/drawer/ColumnDrawer.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { SectionList, type RecordColumn } from "#kit/section/SectionList.tsx";
import { NameWithIcon, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { CollectionsBrowser } from "../collections/CollectionsBrowser.tsx";
import { collections } from "../names.ts";
import { questions, type QuestionEntry } from "../store.ts";
import { collectionParam, questionsUrl } from "./questionsUrl.ts";

const Name = ({ name }: QuestionEntry) => (
  <NameWithIcon icon={<ActionIcon icon={QuestionCircleRegular} color="blue" />}>{name}</NameWithIcon>
);

/**
 * A component and not a plain function, because the translation needs a hook and the `content` of
 * a column is an ordinary callback.
 */
function Type({ type }: QuestionEntry) {
  const { t } = useTranslation("quizzes");
  return t(`quizzes:constants.questions.type.${type}`);
}

const columns: RecordColumn<QuestionEntry>[] = [
  nameColumn({ width: "3fr", Name }),
  { title: "type", type: "text", width: { md: "1fr" }, content: (question) => <Type {...question} /> },
  { title: "test", type: "text", width: { md: "90px" }, content: ({ quizzesCount }) => quizzesCount },
  updatedColumn({ xl: "1fr" }),
];

/**
 * Repeats the type and the number of tests from the columns, for the card of a question.
 */
function Details(question: QuestionEntry) {
  const { t } = useTranslation("quizzes");
  const { type, quizzesCount, updatedAt } = question;
  return (
    <CardDetails
      of="quizzes.questions"
      details={{ type: t(`quizzes:constants.questions.type.${type}`), test: quizzesCount }}
      date={updatedAt}
    />
  );
}
const card = (question: QuestionEntry): CardListEntry => ({ name: <Name {...question} />, content: <Details {...question} /> });

const urlOf = ({ id }: QuestionEntry) => `${questions.url}/${id}`;

/** Returns the buttons to reload the list and to add collections and questions. New questions are added to the selected collection. */
function useTools(list: { load: () => unknown; status: string }, collectionId: Id | null): ActionsMenuItem[] {
  const { t } = useTranslation(["quizzes.questions", "quizzes.collections"]);
  const navigate = useNavigate();
  const canWrite = useCan()(questions.permissions.write);
  // `separate`: a button of its own in windows of this width or more, otherwise an entry of the menu
  const toolProps = (text: string) => ({ type: "action", text, tooltip: text, separate: "md" }) as const;
  // Spins the reload button and disables it, so a second load cannot be started from it during the
  // first.
  const isLoading = list.status === "loading";
  // The title is passed as a translation key, not as translated text.
  const returnState = { returnTo: questionsUrl(collectionId), returnToTitle: "quizzes.questions:pages.create.buttons.backToQuestions" };
  return [
    {
      ...toolProps(t("quizzes.questions:pages.list.tooltip.reloadList")),
      icon: <ArrowClockwise20Regular />,
      animate: "spin",
      isAnimate: isLoading,
      isDisabled: isLoading,
      // Wrapped, so that no argument given to `action` reaches `load`.
      action: () => list.load(),
    },
    {
      ...toolProps(t("quizzes.collections:pages.list.tooltip.addCollection")),
      icon: <FolderAdd20Regular />,
      show: canWrite,
      // Passes no state, so the selected collection is not handed over to the new one.
      action: () => navigate(`${collections.url}/new`),
    },
    {
      ...toolProps(t("quizzes.questions:pages.list.tooltip.addQuestion")),
      icon: <Add20Regular />,
      color: "primary",
      show: canWrite,
      // The id is null when no collection is selected, and the form then presets none.
      action: () => navigate(`${questions.url}/new`, { state: { questionCollectionId: collectionId, ...returnState } }),
    },
  ];
}

/** Lists the questions of the question bank, with the tree of collections beside them. */
export function QuestionsListPage() {
  const { t } = useTranslation(["quizzes.questions", "quizzes.collections"]);
  const [params, setParams] = useSearchParams();
  // Uses `||` because the parameter can be present but empty: clearing the selection writes "",
  // which must count as no collection, just like a missing parameter.
  const collectionId = params.get(collectionParam) || null;
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("lg"));
  // The width sets the initial state alone. Resizing the window later neither opens nor closes the
  // sidebar.
  const [isSidebarOpen, setSidebarOpen] = useState(!isNarrow);
  // Turns on dragging in the tree of collections; the list of questions does not use it.
  const [isSorting, setSorting] = useState(false);
  const records = questions.hooks.useList();
  const { filters, updateFilters } = records;
  const canWrite = useCan()(questions.permissions.write);
  const tools = useTools(records, collectionId);
  const commandsOf = useRecordCommands(questions, {
    backTo: () => ({ returnTo: questionsUrl(collectionId), returnToTitle: "quizzes.questions:pages.create.buttons.backToQuestions" }),
  });

  // loads the questions of the collection in the URL
  useEffectOn(() => {
    // The comparison avoids a needless update. On a first visit without a collection, an undefined
    // filter becomes null and equals the null from the URL, so nothing happens. If the filter is
    // still "a" while the URL has no collection, it is set to null.
    if ((filters.collectionId ?? null) !== collectionId) updateFilters({ collectionId });
  }, [collectionId]);

  // Keeps the same object between renders until another collection is selected.
  const returnState = useMemo(
    () => ({ returnTo: questionsUrl(collectionId), returnToTitle: "quizzes.questions:pages.info.goBackButtonTitle" }),
    [collectionId],
  );
  function selectCollection(id: Id | null) {
    // Replaces the whole query string, so other parameters are dropped. The filters are not
    // touched here; they follow through the effect above.
    setParams({ [collectionParam]: id ?? "" });
    // On a narrow window choosing a collection also closes the sidebar; on a wide one it stays
    // open.
    if (isNarrow) setSidebarOpen(false);
  }
  // Given to the toolbar of the sidebar and to the one above the rows, so the sidebar can be
  // opened again after it was closed.
  const toggleSidebar = () => setSidebarOpen(!isSidebarOpen);
  // Without the write permission this is false and React renders nothing, so sorting cannot be
  // turned on.
  const sortButton = canWrite && (
    <TooltipIconButton
      title={t("quizzes.questions:pages.list.tooltip.toggleSorting")}
      onClick={() => setSorting(!isSorting)}
      buttonProps={{ "aria-pressed": isSorting, className: isSorting ? "bg-press text-ink" : "" }}
    >
      <ArrowSort20Regular />
    </TooltipIconButton>
  );
  // Without a collection the whole filters object is replaced by an empty one, so any further
  // filter would be hidden from the list along with it.
  return (
    <SectionList
      of={questions}
      // without a collection, its filter is null, which must not count as an active filter
      records={{ ...records, filters: collectionId ? filters : {} }}
      {...{ columns, card, commandsOf, state: returnState }}
      url={urlOf}
      tools={() => tools}
      renderWithSidebar={({ rows, search }) => (
        <ColumnDrawer
          isHeightFull
          drawerContentCustomHeight="h-full"
          leftDrawer={{
            open: isSidebarOpen,
            width: "small",
            toolbar: {
              children: (
                <h2 className="px-3 text-sm font-semibold text-ink">{t("quizzes.collections:pages.list.pageTitle.collections")}</h2>
              ),
              onLeftDrawer: toggleSidebar,
            },
            children: (
              <CollectionsBrowser
                hasNoneOption
                placeholder={t("core:modals.selectModal.inputLabel.search")}
                selectedIds={collectionId ? [collectionId] : []}
                canEdit={canWrite}
                isDragEnabled={isSorting}
                onSelect={selectCollection}
                tools={sortButton}
              />
            ),
          }}
          toolbar={{ onLeftDrawer: toggleSidebar, children: search }}
        >
          {rows}
        </ColumnDrawer>
      )}
    />
  );
}
