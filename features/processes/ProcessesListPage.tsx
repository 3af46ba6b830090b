/*
 * Configures the shared list page for process templates. One `Name` component serves both the
 * table column and the card, so the visibility icon stands next to the name in either layout.
 */
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { NameWithIcon, nameColumn, updatedColumn } from "#kit/section/usualColumns.tsx";
import { processes, type ProcessEntry } from "./store.ts";
import { useProcessCommands } from "./useProcessCommands.tsx";
import { Visibility } from "./Visibility.tsx";

const Name = ({ name, isHidden }: ProcessEntry) => <NameWithIcon icon={<Visibility isHidden={isHidden} />}>{name}</NameWithIcon>;

/**
 * `||` also skips an empty string, so a template without an update time shows its creation time.
 */
const changedAt = ({ updatedAt, createdAt }: ProcessEntry) => updatedAt || createdAt;

const columns: RecordColumn<ProcessEntry>[] = [nameColumn({ width: { xs: "1fr", lg: "40fr" }, Name }), updatedColumn({ lg: "16fr" })];

/**
 * One shared object, so the details keep the same reference in each card and render.
 */
const noDetails = {};

const card = (process: ProcessEntry): CardListEntry => ({
  name: <Name {...process} />,
  content: <CardDetails of="processes" details={noDetails} date={changedAt(process)} />,
});

/** Lists the process templates, which can be assigned to employees. */
export const ProcessesListPage = () => <RecordListPage of={processes} columns={columns} card={card} commands={useProcessCommands()} />;
