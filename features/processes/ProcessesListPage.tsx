import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardFacts } from "#kit/section/CardFacts.tsx";
import { RecordListPage, type RecordColumn } from "#kit/section/RecordListPage.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { processes, type ProcessEntry } from "./store.ts";
import { useProcessCommands } from "./useProcessCommands.tsx";
import { Visibility } from "./Visibility.tsx";

const Name = ({ name, isHidden }: ProcessEntry) => (
  <span className="flex min-w-0 items-center gap-2">
    <Visibility isHidden={isHidden} />
    <OverflowText component="span" className="font-semibold text-ink">
      {name}
    </OverflowText>
  </span>
);

const changedAt = ({ updatedAt, createdAt }: ProcessEntry) => updatedAt || createdAt;

const columns: RecordColumn<ProcessEntry>[] = [
  {
    title: "name",
    name: "name",
    type: "text",
    width: { xs: "1fr", lg: "40fr" },
    noTypography: true,
    content: (process) => <Name {...process} />,
  },
  { title: "updated", name: "updated_at", type: "date", width: { lg: "16fr" }, content: changedAt },
];

const none = {};

const card = (process: ProcessEntry): CardListEntry => ({
  name: <Name {...process} />,
  content: <CardFacts of="processes" facts={none} date={changedAt(process)} />,
});

/** All that the company has written down, to be assigned to people. */
export const ProcessesListPage = () => <RecordListPage of={processes} columns={columns} card={card} commands={useProcessCommands()} />;
