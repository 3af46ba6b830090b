/*
 * Demonstrates the actions menu in four gallery examples: commands of one record, a page header
 * with separate buttons, an entry that opens its own dialog, and a menu with nothing to show. The
 * first three render a text before the menu, which the actions overwrite, so that a click has a
 * visible result. The actions change only local state, and even reloading is just a timer.
 */
import {
  Archive20Regular,
  ArrowClockwise20Regular,
  Chat20Regular,
  Copy20Regular,
  Delete20Regular,
  Edit20Regular,
  Eye20Regular,
  Filter20Filled,
  Form20Regular,
  Key20Regular,
  PeopleTeam20Regular,
  PersonArrowRight20Regular,
  Prohibited20Regular,
  TaskListLtr20Regular,
} from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Dialog from "@mui/material/Dialog";
import TextField from "@mui/material/TextField";
import { useRef, useState, type Ref } from "react";
import { gallery } from "../gallery/gallery.ts";
import { ActionsMenu } from "./ActionsMenu.tsx";
import type { ActionsMenuItem } from "./types.ts";

/** Shows the last selected command. */
function useSelection() {
  const [selection, setSelection] = useState("");
  // Curried, so that an item names its command up front and the menu supplies the id on the click:
  // select("Copied") called with "oksana" shows "Copied oksana". In a menu without an id,
  // select("Filter") shows "Filter without an id".
  const select = (name: string) => (id?: string) => setSelection(`${name} ${id ?? "without an id"}`);
  return { select, output: <output className="text-muted">{selection}</output> };
}

/** Contains unnecessary dividers, which the menu removes. */
const commandsOf = (select: (name: string) => (id?: string) => void): ActionsMenuItem[] => [
  { type: "url", text: "View", icon: <Eye20Regular />, url: (id) => `/users/${id}`, isDefault: true },
  { type: "url", text: "Edit", icon: <Edit20Regular /> },
  { type: "action", text: "Copy", icon: <Copy20Regular />, action: select("Copied") },
  { type: "divider" },
  { type: "action", text: "Change password", icon: <Key20Regular />, action: select("Password of"), isDisabled: true },
  { type: "action", text: "Add chat", icon: <Chat20Regular />, action: select("Chat with"), autoClose: false },
  {
    type: "submenu",
    text: "Assign",
    icon: <PersonArrowRight20Regular />,
    submenu: [
      { type: "action", text: "Assign test", icon: <TaskListLtr20Regular />, action: select("Test for") },
      { type: "action", text: "Assign form", icon: <Form20Regular />, action: select("Form for") },
      { type: "divider" },
    ],
  },
  { type: "divider" },
  { type: "divider" },
  { type: "action", text: "Block", icon: <Prohibited20Regular />, action: select("Blocked") },
  { type: "action", text: "Invisible", show: false },
  { type: "action", text: "Delete", icon: <Delete20Regular />, color: "error", isDelete: true, action: select("Deleted") },
  { type: "divider" },
];

/**
 * Passes an id, so the View entry leads to "/users/oksana" and the actions receive "oksana". The
 * text for Delete appears only after the confirmation, because the menu defers the action of an
 * item with `isDelete`.
 */
function Record() {
  const { select, output } = useSelection();
  return (
    <div className="flex h-100 items-start justify-end gap-4">
      {output}
      <ActionsMenu id="oksana" items={commandsOf(select)} />
    </div>
  );
}

function Header() {
  const { select, output } = useSelection();
  const [isLoading, setLoading] = useState(false);
  function reload() {
    setLoading(true);
    // The third argument goes to the callback, so this calls setLoading(false) after 1.5 seconds.
    // The item is disabled meanwhile, which keeps a second reload from overlapping the first.
    setTimeout(setLoading, 1500, false);
  }
  return (
    <div className="flex items-center justify-end gap-1">
      {output}
      <ActionsMenu
        color="white"
        items={[
          {
            type: "action",
            text: "Filter",
            tooltip: "Toggle filter panel",
            icon: <Filter20Filled />,
            // a button of its own in windows of this width or more, otherwise an entry of the menu
            separate: "md",
            animate: "pulse",
            isAnimate: true,
            action: select("Filter"),
          },
          {
            type: "action",
            text: "Reload",
            tooltip: "Reload employees list",
            icon: <ArrowClockwise20Regular />,
            separate: "md",
            animate: "spin",
            isAnimate: isLoading,
            isDisabled: isLoading,
            action: reload,
          },
          {
            type: "action",
            text: "Requests",
            tooltip: "New requests",
            icon: <Chat20Regular />,
            separate: "lg",
            animate: "ping",
            isAnimate: true,
            action: select("Requests"),
          },
          { type: "url", text: "Company map", icon: <PeopleTeam20Regular />, url: () => "/users/company-map" },
          { type: "action", text: "Archive", icon: <Archive20Regular />, action: select("Archive"), isDelete: true },
        ]}
      />
    </div>
  );
}

/** Entry with its own control. Clicking the entry activates it, and the menu stays open until an option is selected. */
function PickerButton({ onSelect, ref }: { onSelect: (name: string) => void; ref: Ref<HTMLSpanElement> }) {
  // The dialog is part of the entry, so it exists only while the entry is mounted. Closing the
  // menu too early would remove the dialog as well.
  const [isOpen, setOpen] = useState(false);
  function selectName(name: string) {
    setOpen(false);
    onSelect(name);
  }
  return (
    <>
      <span ref={ref} role="presentation" onClick={() => setOpen(true)}>
        Add head
      </span>
      <Dialog open={isOpen} onClose={() => setOpen(false)} slotProps={{ paper: { "aria-label": "Add head" } }}>
        <div className="flex flex-col gap-2 p-5">
          <TextField label="Search" />
          {["Amara Okafor", "Jonas Lindqvist"].map((name) => (
            <Button key={name} onClick={() => selectName(name)}>
              {name}
            </Button>
          ))}
        </div>
      </Dialog>
    </>
  );
}

function Picker() {
  const { select, output } = useSelection();
  const button = useRef<HTMLSpanElement>(null);
  const addHead: ActionsMenuItem = {
    type: "action",
    icon: <PersonArrowRight20Regular />,
    // Forwards a click on the rest of the entry, such as its icon, to the text, whose handler
    // opens the dialog. The forwarded click bubbles to the entry and runs this again, but a nested
    // click() on the same element does nothing, so there is no endless loop.
    action: () => button.current?.click(),
    text: (_, closeMenu) => (
      <PickerButton
        ref={button}
        onSelect={(name) => {
          // The name takes the place of the id here, giving "Head Amara Okafor".
          select("Head")(name);
          closeMenu();
        }}
      />
    ),
  };
  // `preventClosing` on the submenu reaches the inner entry as `staysOpen`, so a click on it does
  // not close the menu, and the pointer can move from the submenu to the dialog.
  return (
    <div className="flex justify-end gap-4">
      {output}
      <ActionsMenu
        id="design"
        items={[
          { type: "url", text: "View", icon: <Eye20Regular /> },
          { type: "submenu", text: "Add", icon: <PeopleTeam20Regular />, preventClosing: true, submenu: [addHead] },
        ]}
      />
    </div>
  );
}

/**
 * Hides its entry with a function instead of the boolean used above. When `toEntries` leaves
 * nothing, ActionsMenu renders no button at all.
 */
const None = () => <ActionsMenu id="oksana" items={[{ type: "divider" }, { type: "action", text: "Copy", show: () => false }]} />;

export default gallery("Commands of a record or a page", { Record, Header, Picker, None });
