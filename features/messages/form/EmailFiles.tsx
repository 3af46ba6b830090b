/*
 * Renders attachments as wrapping chips, each with a remove button. It keeps no state of its own:
 * a click hands the whole file to `onRemove`, and the chip goes away once the parent passes a
 * `files` array without it.
 */
import { Dismiss16Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { AttachedFile } from "#features/files/public.ts";

type EmailFilesProps = { files: readonly AttachedFile[]; onRemove: (file: AttachedFile) => void };

/** Lists the attachments of a new email. */
export function EmailFiles({ files, onRemove }: EmailFilesProps) {
  const { t } = useTranslation("messages");
  return (
    <ul className="flex max-h-20 min-w-0 flex-1 flex-wrap gap-1 overflow-y-auto">
      {files.map((file) => {
        // Falls back only when `originalName` is null or undefined, not when it is an empty
        // string. The same text goes into the button's label, so that screen readers can tell the
        // remove buttons apart.
        const name = file.originalName ?? file.name;
        return (
          <li key={file.id} className="flex max-w-full items-center gap-1 rounded-sm border border-line bg-press pl-1.5 text-xs text-ink">
            <span className="truncate">{name}</span>
            <button
              type="button"
              aria-label={t("messages:components.messagesForm.tooltip.remove", { name })}
              className="flex size-6 flex-none items-center justify-center text-muted hover:text-ink max-sm:size-10"
              onClick={() => onRemove(file)}
            >
              <Dismiss16Regular />
            </button>
          </li>
        );
      })}
    </ul>
  );
}
