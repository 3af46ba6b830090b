import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { MarkedName, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { processes, type ProcessEntry } from "./store.ts";
import { useProcessCommands } from "./useProcessCommands.tsx";
import { Visibility } from "./Visibility.tsx";

const Name = ({ name, isHidden }: ProcessEntry) => <MarkedName mark={<Visibility isHidden={isHidden} />}>{name}</MarkedName>;

const changedAt = ({ updatedAt, createdAt }: ProcessEntry) => updatedAt || createdAt;

const columns: RecordColumn<ProcessEntry>[] = [nameColumn({ width: { xs: "1fr", lg: "40fr" }, Name }), updatedColumn({ lg: "16fr" })];

const none = {};

const card = (process: ProcessEntry): CardListEntry => ({
  name: <Name {...process} />,
  content: <CardDetails of="processes" facts={none} date={changedAt(process)} />,
});

/** Lists the process templates, which can be assigned to employees. */
export const ProcessesListPage = () => <RecordListPage of={processes} columns={columns} card={card} commands={useProcessCommands()} />;
