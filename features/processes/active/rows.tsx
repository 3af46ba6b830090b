/*
 * Describes how an assigned process looks in lists, once as table columns and once as a card for
 * phones. `PersonProcesses` passes both to `useSectionRows`. They share the avatar, the status
 * marker and the progress, so a change to these affects both layouts. The dates differ: the table
 * shows when the process was created, whereas the card prefers the last update and falls back to
 * the creation.
 */
import { InitialsAvatar } from "#features/files/public.ts";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { CardAddress } from "#kit/list/CardAddress.tsx";
import { PersonLine } from "#kit/list/PersonLine.tsx";
import { CardDetails } from "#kit/section/CardDetails.tsx";
import type { RecordColumn } from "#kit/section/RecordListPage.tsx";
import { assignStatusStyles } from "../icons.ts";
import type { ProcessAssignEntry } from "../store.ts";
import { Visibility } from "../Visibility.tsx";
import { AssignedProgress } from "./AssignedProgress.tsx";

/**
 * Takes the whole process, so that callers can spread it. The user can be missing, in which case
 * both properties are undefined.
 */
const Avatar = ({ user }: ProcessAssignEntry) => <InitialsAvatar text={user?.name} fileId={user?.avatar} />;

/**
 * The position is optional even if there is a user; the line then gets no details.
 */
const Employee = (process: ProcessAssignEntry) => (
  <PersonLine avatar={<Avatar {...process} />} name={process.user?.name} details={process.user?.position?.name} />
);

/** Marks the edge of a row or card with the colour of its status. */
const statusMarker = ({ status }: ProcessAssignEntry) => assignStatusStyles[status];

/** Columns of tables with assigned processes. */
export const columns: RecordColumn<ProcessAssignEntry>[] = [
  {
    title: "user",
    name: "user",
    type: "text",
    width: { xs: "1fr", md: "30fr" },
    className: "py-1",
    noTypography: true,
    line: statusMarker,
    // The cell stays empty for a process without a user. The card has no such check and passes
    // undefined for the name and email instead.
    content: (process) => process.user && <Employee {...process} />,
  },
  { title: "process", name: "process", type: "text", width: { md: "28fr" }, content: ({ name }) => name },
  {
    title: "visibility",
    name: "visibility",
    type: "text",
    width: { xl: "110px" },
    noTypography: true,
    content: (process) => (
      <span className="flex">
        <Visibility {...process} />
      </span>
    ),
  },
  {
    title: "progress",
    type: "text",
    width: { lg: "24fr" },
    noTypography: true,
    // Unlike the card, the table does not set `flexWrap` for the progress.
    content: ({ assignTreads }) => <AssignedProgress assignTreads={assignTreads} />,
  },
  { title: "created", name: "created_at", type: "date", width: { xl: "14fr" }, content: ({ createdAt }) => createdAt },
];

/** Returns the card of an assigned process for lists on phones. */
export const card = (process: ProcessAssignEntry): CardListEntry => ({
  icon: <Avatar {...process} />,
  name: process.user?.name,
  line: statusMarker(process),
  content: (
    <>
      <CardAddress>{process.user?.email}</CardAddress>
      <div className="py-1.5">
        <AssignedProgress assignTreads={process.assignTreads} flexWrap />
      </div>
      <CardDetails of="processes.assigned" details={{ process: process.name }} date={process.updatedAt || process.createdAt} />
    </>
  ),
});
