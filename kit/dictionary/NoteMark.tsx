import { NoteRegular } from "@fluentui/react-icons";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { MarkdownViewer } from "../markdown/MarkdownViewer.tsx";

/** Tells that a record has a note, and shows it under the pointer. */
export const NoteMark = ({ note }: { note?: string | null }) =>
  note ? (
    <ClampedTooltip title={<MarkdownViewer text={note} />}>
      <NoteRegular fontSize={16} role="img" aria-hidden={false} aria-label={note} />
    </ClampedTooltip>
  ) : null;
