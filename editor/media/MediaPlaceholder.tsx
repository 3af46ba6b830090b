import Button from "@mui/material/Button";
import Popover from "@mui/material/Popover";
import TextField from "@mui/material/TextField";
import { useEffect, useState, type ComponentType, type KeyboardEvent, type MouseEvent, type SyntheticEvent } from "react";
import { moveCursorBelow, ensureSelected } from "../core/blocks.ts";
import { useEditor } from "../core/useEditor.ts";
import { fillAttributes } from "./fillKey.ts";

type LinkFormProps = {
  /** Accepts a link, or returns an error message. */
  onLink: (link: string) => string | undefined;
  onClose: () => void;
};

/** Not a form element, because forms cannot be nested. */
function MediaLinkForm({ onLink, onClose }: LinkFormProps) {
  const { view } = useEditor();
  const [link, setLink] = useState("");
  const [error, setError] = useState<string>();
  // Returns the focus to the editor after the panel has closed.
  useEffect(
    () => () => {
      if (!view.isDestroyed) view.focus();
    },
    [view],
  );

  function submit() {
    if (!link) return;
    const message = onLink(link);
    setError(message);
    if (!message) onClose();
  }
  function handleKeyDown(event: KeyboardEvent) {
    if (event.key !== "Enter") return;
    event.preventDefault();
    submit();
  }
  return (
    <div className="flex flex-col gap-3 p-3">
      <TextField
        // eslint-disable-next-line jsx-a11y/no-autofocus -- opened by the user
        autoFocus
        fullWidth
        value={link}
        placeholder="Paste the link"
        error={!!error}
        helperText={error}
        onChange={({ target }) => setLink(target.value)}
        onKeyDown={handleKeyDown}
        slotProps={{ htmlInput: { "aria-label": "Link", inputMode: "url" } }}
      />
      <Button variant="contained" fullWidth disabled={!link} onClick={submit}>
        Embed link
      </Button>
    </div>
  );
}

/** Stops events of the portal, which React would forward to the editor and the surrounding form. */
const stop = (event: SyntheticEvent) => event.stopPropagation();

type MediaPlaceholderProps = Pick<LinkFormProps, "onLink"> & {
  blockId: string;
  icon: ComponentType<{ fontSize?: number; className?: string }>;
  text: string;
};

/** Placeholder of a media block that asks for its link. */
export function MediaPlaceholder({ blockId, icon: Icon, text, onLink }: MediaPlaceholderProps) {
  const { view } = useEditor();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const close = () => setAnchor(null);
  function handleLink(link: string) {
    const message = onLink(link);
    if (!message) moveCursorBelow(view, blockId);
    return message;
  }
  function open({ currentTarget }: MouseEvent<HTMLElement>) {
    ensureSelected(view, blockId);
    setAnchor(currentTarget);
  }
  return (
    <>
      <button
        type="button"
        // Enter clicks this button while the block is selected.
        {...fillAttributes}
        aria-haspopup="dialog"
        aria-expanded={!!anchor}
        onClick={open}
        className="flex min-h-12 w-full items-center gap-3 rounded-lg bg-press px-4 text-left text-muted hover:text-ink"
      >
        <Icon fontSize={24} className="flex-none" />
        {text}
      </button>
      {anchor && (
        <Popover
          open
          anchorEl={anchor}
          onClose={close}
          disableRestoreFocus
          anchorOrigin={{ vertical: "bottom", horizontal: "left" }}
          onClick={stop}
          onMouseDown={stop}
          onKeyDown={stop}
          onPaste={stop}
          slotProps={{ paper: { className: "mt-2.5 max-h-[420px] w-[540px] max-w-[calc(100vw-24px)]!" } }}
        >
          <MediaLinkForm onLink={handleLink} onClose={close} />
        </Popover>
      )}
    </>
  );
}
