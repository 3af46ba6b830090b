// Columns and cards for lists of employees, defined outside the components as on a real page.
import {
  Checkmark20Regular,
  CheckmarkCircle16Regular,
  Clock16Regular,
  Copy20Regular,
  Delete20Regular,
  Edit20Regular,
  Eye20Regular,
  Form20Regular,
  PauseCircle16Regular,
  PersonArrowRight20Regular,
  Prohibited16Regular,
  Prohibited20Regular,
} from "@fluentui/react-icons";
import { ActionsMenu } from "../../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../../menu/types.ts";
import { Initials } from "../../text/Initials.tsx";
import { OverflowText } from "../../text/OverflowText.tsx";
import { RelativeTimeText } from "../../text/RelativeTimeText.tsx";
import type { CardListEntry } from "../CardList.tsx";
import { markerColor } from "../colors.ts";
import type { CommonTableColumn } from "../columns.ts";
import type { Person } from "./records.ts";

/**
 * Has one entry per value of `Person["status"]`, so a new status needs an entry here before it can
 * be looked up. `as const` keeps the colours as literals. As plain strings, they would not fit the
 * palette type that the row's edge expects.
 */
const statuses = {
  active: { Icon: CheckmarkCircle16Regular, color: "lime", text: "Active" },
  invited: { Icon: Clock16Regular, color: "orange", text: "Invited" },
  blocked: { Icon: Prohibited16Regular, color: "red", text: "Blocked" },
  inactive: { Icon: PauseCircle16Regular, color: "yellow", text: "Inactive" },
} as const;

/** Shared by the row menu, the page's header and the menu on phones. */
export const commands: ActionsMenuItem[] = [
  { type: "url", text: "View", icon: <Eye20Regular />, url: (id) => `/users/${id}`, isDefault: true },
  { type: "url", text: "Edit", icon: <Edit20Regular /> },
  { type: "action", text: "Copy", icon: <Copy20Regular /> },
  { type: "divider" },
  {
    type: "submenu",
    text: "Assign",
    icon: <PersonArrowRight20Regular />,
    submenu: [
      { type: "action", text: "Assign test", icon: <Checkmark20Regular /> },
      { type: "action", text: "Assign form", icon: <Form20Regular /> },
    ],
  },
  { type: "divider" },
  { type: "action", text: "Block", icon: <Prohibited20Regular />, isDisabled: true },
  { type: "action", text: "Delete", icon: <Delete20Regular />, color: "error", isDelete: true },
];

/**
 * `min-w-0` lets the two lines become narrower than their text. Without it, a long name or
 * position would widen the flex item instead of being shortened.
 */
const Name = ({ person }: { person: Person }) => (
  <span className="flex items-center gap-2.5">
    <Initials name={person.name} />
    <span className="min-w-0">
      <OverflowText className="leading-4 font-semibold text-ink">{person.name}</OverflowText>
      <OverflowText className="text-xs text-muted">{person.position}</OverflowText>
    </span>
  </span>
);

function Status({ person }: { person: Person }) {
  // The same colour name serves the icon and the edge of the row. For the icon, `markerColor`
  // turns "lime" into `var(--lime-mark)`.
  const { Icon, color, text } = statuses[person.status];
  return (
    <span className="flex items-center gap-1.5">
      <Icon style={{ color: markerColor(color) }} />
      {text}
    </span>
  );
}
/**
 * Used by the table and by the cards, so a person has the same edge colour in both layouts.
 */
const markerOf = ({ status }: Person) => ({ color: statuses[status].color });

/**
 * The first column and the actions are never hidden. The others go by the breakpoint at which
 * their width starts, and from the end if it is equal: Updated, Department, Status, Role. The
 * minimum widths are 200, 120, 120, 120, 140 and 40 pixels, 740 in all. At 700 pixels, 40 are
 * missing, so hiding Updated is enough. At 450, 290 are missing, so Department and Status are
 * hidden too.
 */
export const columns: CommonTableColumn<Person>[] = [
  {
    title: "Name",
    name: "name",
    type: "text",
    width: { xs: "1fr", md: "5fr", lg: "4fr", "2xl": "28fr" },
    line: markerOf,
    noTypography: true,
    // Because of `noTypography`, TableCell does not truncate its wrapper, and each of the two
    // lines handles its own overflow.
    content: (person) => <Name person={person} />,
  },
  { title: "Role", name: "role", type: "text", width: { md: "4fr", lg: "3fr", "2xl": "17fr" }, content: ({ role }) => role },
  { title: "Department", name: "department", type: "text", width: { "2xl": "17fr" }, content: ({ department }) => department },
  { title: "Status", name: "status", type: "text", width: { lg: "2fr", "2xl": "14fr" }, content: (person) => <Status person={person} /> },
  { title: "Updated", name: "updated_at", type: "date", width: { "2xl": "16fr" }, content: ({ updatedAt }) => updatedAt },
  { type: "action", width: "40px", noPadding: true, content: ({ id }) => <ActionsMenu id={id} items={commands} /> },
];

/**
 * Arranges the same data for a card. The menu takes the place of the status element, so the status
 * itself is visible only as the colour of the edge.
 */
export const card = (person: Person): CardListEntry => ({
  icon: <Initials name={person.name} className="size-10 text-base" />,
  name: person.name,
  statusElement: <ActionsMenu id={person.id} items={commands} />,
  line: markerOf(person),
  content: (
    <>
      <div className="text-xs text-muted">{person.position}</div>
      <div className="mt-1 flex justify-between text-xs">
        <span>
          {person.role} / {person.department}
        </span>
        <time className="text-muted">
          <RelativeTimeText value={person.updatedAt} />
        </time>
      </div>
    </>
  ),
});
