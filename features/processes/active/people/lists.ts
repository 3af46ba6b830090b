import { FlowRegular, PersonStarRegular } from "@fluentui/react-icons";
import type { Id } from "#common/api.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { declareList } from "#core/entity/lists.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import type { CountedView } from "#kit/list/CountedViews.tsx";
import { assignedProcesses, type ProcessAssignEntry } from "../../store.ts";

/** Whether somebody has a process, or answers for a step in it. */
export type UserProcessType = "assignProcess" | "responsibleProcess";

const texts = "users:pages.assignedProcesses.processType";

/** Both, as somebody chooses between them. */
export const processTypes = (counts: { [T in UserProcessType]?: number | null | undefined }): CountedView<UserProcessType>[] => [
  { name: "assignProcess", icon: FlowRegular, text: `${texts}.myProcess`, count: counts.assignProcess ?? 0 },
  { name: "responsibleProcess", icon: PersonStarRegular, text: `${texts}.responsible`, count: counts.responsibleProcess ?? 0 },
];

const by = { assignProcess: "userIds", responsibleProcess: "responsibleUsersIds" };

const usePeoplesProcesses = declareList({
  key: "processes.ofPeople",
  record: processAssign,
  relations: ["user.position", "process", "assignTreads"],
  path: "/processes/assign",
  params(list) {
    const [type = "", person] = list.split(" ");
    return { [by[type as UserProcessType]]: person };
  },
  paged: true,
  initial: { orderBy: "created_at" },
});

type ByUserOptions = { autoload?: boolean; /** Of a page only so many. */ most?: number | undefined };

/** The processes of one person. Of those that are shown, the ones that go on come first. */
export function useProcessesAssignByUser(person: Id, type: UserProcessType, { autoload = true, most }: ByUserOptions = {}) {
  const records = usePeoplesProcesses({
    list: `${type} ${person}`,
    autoload,
    background: true,
    relations: assignedProcesses.store.relations.list,
  });
  // what colleagues assign, complete or take back
  const follow = () => void (autoload && records.load());
  useServerEvents({ "process:assign.update": follow, "records:item.delete": follow });
  const list = (records.list as ProcessAssignEntry[]).slice(0, most).toSorted((one, other) => other.status.localeCompare(one.status));
  return { ...records, list };
}

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    /** How many processes somebody has, and in how many they answer for a step; of those that the viewer may know of. */
    "user.processAssignedCount": number;
    "user.processAssignResponsibleCount": number;
  }
}
