import { NoteRegular } from "@fluentui/react-icons";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

/** Tells that a record has a note, and shows it under the pointer. */
export const NoteMark = ({ note }: { note?: string | null }) =>
  note ? (
    <ClampedTooltip title={note}>
      <NoteRegular fontSize={16} aria-label={note} />
    </ClampedTooltip>
  ) : null;
