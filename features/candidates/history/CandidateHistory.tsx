/*
 * Loads a candidate's history and shows it as rows, a loading card, a failure with a reload
 * button, or a text for no changes. The same `load` serves the reload button and
 * `useCandidateUpdates`.
 */
import { HistoryRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { CardBox } from "#kit/card/CardBox.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useCandidateHistory } from "../histories.ts";
import { HistoryList } from "./HistoryList.tsx";
import { useCandidateUpdates } from "./useCandidateUpdates.ts";

/** Shows the history of a candidate. */
export function CandidateHistory({ id }: { id: string }) {
  const { t } = useTranslation("candidates");
  // `background`: an error does not replace the page
  const { list, status, load } = useCandidateHistory({ list: id, autoload: true, background: true });
  // Length 0 alone could mean still loading, failed or truly empty, so the request status is
  // needed to tell these apart.
  const phase = useListPhase(list.length, status);
  useCandidateUpdates(id, load);
  return (
    <CardBox status={phase === "waiting" ? "loading" : undefined}>
      {phase === "rows" && <HistoryList list={list} />}
      {phase === "failed" && <EmptyList isFailed onReload={load} />}
      {phase === "empty" && <EmptyStateBox icon={<HistoryRegular />}>{t("candidates:pages.history.text.noChanges")}</EmptyStateBox>}
    </CardBox>
  );
}
