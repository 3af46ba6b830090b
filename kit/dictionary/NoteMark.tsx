import { NoteRegular } from "@fluentui/react-icons";
import { TooltipIcon } from "../feedback/TellingMark.tsx";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";

/** Tells that a record has a note, and shows it. */
export const NoteMark = ({ note }: { note?: string | null }) =>
  note ? <TooltipIcon icon={NoteRegular} title={<MarkdownViewer text={note} />} label={note} className="text-inherit" /> : null;
