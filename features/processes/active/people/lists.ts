import { FlowRegular, PersonStarRegular } from "@fluentui/react-icons";
import type { Id } from "#common/api.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { declareList } from "#core/entity/lists.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import type { CountedView } from "#kit/list/CountedViews.tsx";
import type { ProcessAssignEntry } from "../../store.ts";

/** Processes that an employee has, or those with a step they are responsible for. */
export type UserProcessType = "assignProcess" | "responsibleProcess";

const texts = "users:pages.assignedProcesses.processType";

/** Returns both types of lists as options, with the number of processes in each. */
export const processTypes = (counts: { [T in UserProcessType]?: number | null | undefined }): CountedView<UserProcessType>[] => [
  { name: "assignProcess", icon: FlowRegular, text: `${texts}.myProcess`, count: counts.assignProcess ?? 0 },
  { name: "responsibleProcess", icon: PersonStarRegular, text: `${texts}.responsible`, count: counts.responsibleProcess ?? 0 },
];

const filterNames = { assignProcess: "userIds", responsibleProcess: "responsibleUsersIds" };

const usePeoplesProcesses = declareList({
  key: "processes.ofPeople",
  record: processAssign,
  relations: ["user.position", "process", "assignTreads"],
  path: "/processes/assign",
  // `list` consists of the type and the person's id: "assignProcess 0190…"
  params(list) {
    const [type = "", person] = list.split(" ");
    return { [filterNames[type as UserProcessType]]: person };
  },
  paged: true,
  initial: { orderBy: "created_at" },
});

type ByUserOptions = {
  autoload?: boolean;
  /** Maximum number of processes to return. */
  maxCount?: number | undefined;
};

/** Returns the processes of an employee: first the "started" ones, then the "finished" ones. */
export function useProcessesAssignByUser(person: Id, type: UserProcessType, { autoload = true, maxCount }: ByUserOptions = {}) {
  // `background`: an error does not replace the page
  const records = usePeoplesProcesses({ list: `${type} ${person}`, autoload, background: true });
  // reloads the list when colleagues assign, complete or delete processes
  const reload = () => void (autoload && records.load());
  useServerEvents({ "process:assign.update": reload, "records:item.delete": reload });
  const shown = (records.list as ProcessAssignEntry[]).slice(0, maxCount);
  const isStarted = ({ status }: ProcessAssignEntry) => status === "started";
  const list = [...shown.filter(isStarted), ...shown.filter((process) => !isStarted(process))];
  return { ...records, list };
}

declare module "#core/records/joined.ts" {
  interface AddedProperties {
    /** Number of the employee's own processes, without those that the signed-in user cannot see. */
    "user.processAssignedCount": number;
    /** Number of the processes with a step that the employee is responsible for, without those that the signed-in user cannot see. */
    "user.processAssignResponsibleCount": number;
  }
}
