/*
 * Extends the pages of people with a card of their processes and a command to assign one. Both are
 * plain data that the shared person components can pick up, so those need no import from this
 * feature. The counts stored with the person decide whether the card appears and are passed on to
 * it.
 */
import { FlowRegular } from "@fluentui/react-icons";
import { isCurrentEmployee } from "#common/records/user.ts";
import type { PersonCardExtension, Person } from "#kit/person/peopleExtensions.ts";
import { useFullList } from "#kit/person/useFullList.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";
import { assignDialog } from "../assign/dialog.tsx";
import { AssignedProcessInfoBox } from "./people/AssignedProcessInfoBox.tsx";

/** Returns the number of a person's own processes, and of those with a step they are responsible for. */
const countsOf = (person: Person): { own: number; responsible: number } =>
  "processAssignedCount" in person
    ? { own: person.processAssignedCount ?? 0, responsible: person.processAssignResponsibleCount ?? 0 }
    : { own: 0, responsible: 0 };

/**
 * Calls the hook for the full list, so it is a component of its own: `render` below may skip it,
 * which a hook called there directly would not allow.
 */
function Processes({ person }: { person: Person }) {
  const { id } = person;
  const list = useFullList("users", id, "processes");
  const { own, responsible } = countsOf(person);
  return (
    <AssignedProcessInfoBox
      userId={id}
      assignProcessesCount={own}
      treadResponsibleCount={responsible}
      returnTo={`/users/${id}`}
      returnToTitle="users:pages.info.goBackButtonTitleSingle"
      {...list}
    />
  );
}

export const cards: PersonCardExtension[] = [
  {
    after: { users: "tokens" },
    property: "assignedProcesses",
    // One count above zero is enough: 0 own and 2 responsible show the card, while 0 and 0 hide
    // it. A person without count fields gives two zeros.
    render: (person) => Object.values(countsOf(person)).some(Boolean) && <Processes person={person} />,
  },
];

export const commands: PersonCommandExtension[] = [
  {
    of: { users: true },
    menuGroup: "assign",
    text: "processes:components.actionMenu.title.assign",
    icon: <FlowRegular />,
    // The `in` check comes before the status is read, because not every kind of `Person` has one.
    // Former employees do not get the command.
    isVisible: (person, { can }) => can("processes.users.other.assign") && "status" in person && isCurrentEmployee(person.status),
    run: ({ id }, { open }) => open(assignDialog({ userId: id })),
  },
];
