import { CheckmarkRegular } from "@fluentui/react-icons";
import TextField from "@mui/material/TextField";
import { useRef, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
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

type NameFieldProps = { name: string; onChange: (name: string) => void; onSave: () => void; onCancel: () => void };

function NameField({ name, onChange, onSave, onCancel }: NameFieldProps) {
  const { t } = useTranslation("files");
  const field = useRef<HTMLInputElement>(null);
  useBeforeSubmit(() => field.current, onSave);

  function handleKeyDown(event: KeyboardEvent) {
    if (event.key !== "Enter" && event.key !== "Escape") return;
    event.preventDefault();
    event.stopPropagation();
    if (event.key === "Enter") onSave();
    else onCancel();
  }
  return (
    <TextField
      fullWidth
      inputRef={field}
      value={name}
      onChange={({ target }) => onChange(target.value)}
      onKeyDown={handleKeyDown}
      slotProps={{
        htmlInput: { autoFocus: true, "aria-label": t("files:components.filesCard.name"), maxLength: 255 },
        input: {
          endAdornment: (
            <TooltipIconButton title={t("files:components.filesCard.tooltip.save")} onClick={onSave} buttonProps={{ size: "small" }}>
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
  const [isEditing, setEditing] = useState(false);
  const [typedName, setTypedName] = useState<string>();
  const name = typedName ?? file.name;

  function save() {
    onRename?.(name);
    setTypedName(undefined);
    setEditing(false);
  }
  return (
    <li className={`flex min-h-12 items-center gap-3 py-1 ${className}`}>
      {isEditing ? (
        <NameField name={name} onChange={setTypedName} onSave={save} onCancel={() => setEditing(false)} />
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
