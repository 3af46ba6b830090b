import { NoteRegular } from "@fluentui/react-icons";
import { TooltipIcon } from "../feedback/TooltipIcon.tsx";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";

/** Icon that shows a record's note as a tooltip. */
export const NoteIcon = ({ note }: { note?: string | null }) =>
  note ? <TooltipIcon icon={NoteRegular} title={<MarkdownViewer text={note} />} label={note} className="text-inherit" /> : null;
