/*
 * Renders one attached file as a list item that switches between a line of text and a field for
 * its name. `FileCard` holds that switch, and its menu offers to edit or delete when the matching
 * callback is given. `NameField` is mounted just while editing, so each edit starts from the saved
 * name. It hands the result to `rename`, which informs the caller and closes the field.
 */
import { CheckmarkRegular } from "@fluentui/react-icons";
import TextField from "@mui/material/TextField";
import { useRef, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useBeforeSubmit } from "#kit/form/useBeforeSubmit.ts";
import type { AttachedFile } from "../store.ts";
import { FileLine } from "./FileLine.tsx";
import { FilesListViewActionMenu } from "./FilesListViewActionMenu.tsx";

export type FileCardProps = {
  file: AttachedFile;
  downloadable?: boolean;
  /** Renames the file; omitted if the name cannot be changed. */
  onRename?: (name: string) => void;
  onRemove?: () => void;
  onView?: () => void;
  className?: string;
};

type NameFieldProps = { savedName: string; onSave: (name: string) => void; onCancel: () => void };

function NameField({ savedName, onSave, onCancel }: NameFieldProps) {
  const { t } = useTranslation("files");
  const field = useRef<HTMLInputElement>(null);
  // Until the user types, the field shows changes by colleagues.
  const [typedName, setTypedName] = useState<string>();
  // An emptied field stays empty, since `??` falls back for undefined but not for an empty string.
  const name = typedName ?? savedName;
  const save = () => onSave(name);
  // The input is passed as a function because the ref is still null during the first render.
  useBeforeSubmit(() => field.current, save);
  // The closing menu returns the focus to its button, so the field takes it afterwards.
  useMountEffect(() => {
    // Even without a delay, the timer runs after the current task. The cleanup cancels it if the
    // field is unmounted before.
    const timer = setTimeout(() => field.current?.focus());
    return () => clearTimeout(timer);
  });

  function handleKeyDown(event: KeyboardEvent) {
    if (event.key !== "Enter" && event.key !== "Escape") return;
    // Enter in an input would otherwise submit the surrounding form, and Escape could also reach
    // the handlers of a parent, such as a dialog.
    event.preventDefault();
    event.stopPropagation();
    if (event.key === "Enter") save();
    else onCancel();
  }
  return (
    <TextField
      fullWidth
      inputRef={field}
      value={name}
      onChange={({ target }) => setTypedName(target.value)}
      onKeyDown={handleKeyDown}
      slotProps={{
        htmlInput: { "aria-label": t("files:components.filesCard.name"), maxLength: 255 },
        input: {
          endAdornment: (
            <TooltipIconButton title={t("files:components.filesCard.tooltip.save")} onClick={save} buttonProps={{ size: "small" }}>
              <CheckmarkRegular fontSize={16} />
            </TooltipIconButton>
          ),
        },
      }}
    />
  );
}

/** Shows a file as a line of its record's form or page. */
export function FileCard({ file, downloadable = false, onRename, onRemove, onView, className = "" }: FileCardProps) {
  // Belongs to this card alone, so several files of a list can be edited at the same time.
  const [isEditing, setEditing] = useState(false);

  // Receives the name without its format: a file shown as "Contract.pdf" is edited as "Contract".
  // The field closes at once, without waiting for the caller to store the name, so the line shows
  // `file.name` until the caller passes the new one.
  function rename(name: string) {
    onRename?.(name);
    setEditing(false);
  }
  return (
    <li className={`flex min-h-12 items-center gap-3 py-1 ${className}`}>
      {isEditing ? (
        <NameField savedName={file.name} onSave={rename} onCancel={() => setEditing(false)} />
      ) : (
        <FileLine item={file} name={file.format ? `${file.name}.${file.format}` : file.name} size={file.size} />
      )}
      <FilesListViewActionMenu
        item={file}
        withEdit={!!onRename}
        withDelete={!!onRemove}
        withDownload={downloadable}
        onInfo={onView}
        onEdit={() => setEditing(!isEditing)}
        onDelete={onRemove}
      />
    </li>
  );
}
