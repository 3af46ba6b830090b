/*
 * Demonstrates the modal manager and the popover with small working examples: a question and a
 * notice, a form that supplies its own submit handler, dialogs stacked on each other, and a
 * popover that counts dismissals. The examples get their functions from hooks whose contexts
 * default to empty functions, so without the providers around them the buttons do nothing.
 */
import { FullScreenMaximizeRegular, KeyRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import TextField from "@mui/material/TextField";
import { useEffect, useRef, useState } from "react";
import { gallery } from "../gallery/gallery.ts";
import { useCurrentModal } from "./CurrentModal.tsx";
import { useModalManager } from "./ModalManagerContext.ts";
import { usePopover } from "./Popover.tsx";

const cancel = { title: "Cancel", action: "close", color: "error", variant: "outlined" } as const;

function Confirm() {
  const { confirm, alert } = useModalManager();
  const [deletedCount, setDeletedCount] = useState(0);
  const ask = () =>
    confirm({
      title: "Delete item?",
      message: "Are you sure you want to delete this item? The operation cannot be undone.",
      caption: "Delete",
      // Runs long after the render that created it, so it counts from the current state instead of
      // a captured number.
      onConfirm: () => setDeletedCount((count) => count + 1),
      color: "error",
    });
  return (
    <>
      <Button onClick={ask}>Ask</Button>
      <Button onClick={() => alert({ title: "Offline", message: "You lost the internet connection" })}>Tell</Button>
      Deleted: {deletedCount}
    </>
  );
}

/** Body that defines the handlers of its buttons, and keeps the modal open while loading. */
function PasswordForm() {
  const { actions: setActions, update, close, data } = useCurrentModal<{ person: string }>();
  const timer = useRef<number>(undefined);
  useEffect(() => {
    setActions({
      submit: () => {
        update({ status: "loading", actions: { close: () => {} } });
        // This `close` goes straight to the manager with the modal's id, so the empty close
        // handler set above does not hold it back.
        timer.current = window.setTimeout(close, 1500);
      },
    });
    // Without this, a timer of a removed form would still fire, and could close a new dialog
    // opened under the same fixed id.
    return () => clearTimeout(timer.current);
  }, [close, setActions, update]);
  return (
    <div className="grid gap-5 px-5 pt-1 pb-5">
      <TextField label={`New password of ${data.person}`} />
    </div>
  );
}

function Form() {
  const { open } = useModalManager();
  // Because the id is fixed, calling this while the dialog is open returns the existing one
  // instead of adding a second.
  const show = () =>
    open({
      id: "change-password",
      title: "Change password",
      subtitle: "for Oksana Marchenko",
      headIcon: <KeyRegular />,
      toolbar: [{ icon: <FullScreenMaximizeRegular fontSize={20} />, action: "widen", label: "Full screen mode" }],
      component: <PasswordForm />,
      data: { person: "Oksana" },
      buttons: [cancel, { title: "Submit", action: "submit", variant: "contained" }],
    });
  return <Button onClick={show}>Open</Button>;
}

function Layer({ depth }: { depth: number }) {
  const { open } = useModalManager();
  // Without an id, no existing modal is looked up, so each click adds a window: the layer with
  // depth 0 opens "Window 1", which contains depth 1.
  const next = () => open({ title: `Window ${depth + 1}`, component: <Layer depth={depth + 1} />, buttons: [cancel] });
  return (
    <div className="grid gap-5 px-5 pt-1 pb-5">
      <TextField label={`Note ${depth}`} />
      <Button variant="outlined" onClick={next}>
        Open window {depth + 1}
      </Button>
    </div>
  );
}
const Stack = () => <Layer depth={0} />;

function Popover() {
  const { open, close, isOpen } = usePopover();
  const anchor = useRef(null);
  const [dismissed, setDismissed] = useState(0);
  const show = () =>
    open({
      node: anchor,
      anchorOrigin: { vertical: "bottom", horizontal: "left" },
      // Called when the popover is dismissed, but not by `close`, so pressing "passed" leaves the
      // count unchanged.
      onCancel: () => setDismissed((count) => count + 1),
      content: (
        <div className="p-3">
          Treat the card as <Button onClick={close}>passed</Button>
        </div>
      ),
    });
  return (
    <>
      <Button ref={anchor} onClick={show}>
        Drop
      </Button>
      {isOpen ? "Open" : "Closed"}, dismissed: {dismissed}
    </>
  );
}

export default gallery("Dialogs and the popover", { Confirm, Form, Stack, Popover });
