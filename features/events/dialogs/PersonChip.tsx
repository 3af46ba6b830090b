/*
 * Draws a participant as a small pill with an avatar and a name that may be cut off. The same
 * content is wrapped in a link if `to` is set and in a plain span otherwise.
 */
import { Link } from "react-router";
import { InitialsAvatar } from "#features/files/public.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";

type PersonChipProps = {
  name?: string | null;
  avatar?: string | null;
  /** The person's page, if the user may open it. */
  to?: string | undefined;
  /**
   * Location state for the link; it has no effect without `to`.
   */
  state?: object;
};

const chipClasses =
  "inline-flex h-7 max-w-full items-center gap-1.5 rounded-full border border-line pr-2.5 pl-0.5 text-xs font-semibold text-ink";

/** Shows a participant of an event. */
export function PersonChip({ name, avatar, to, state }: PersonChipProps) {
  const content = (
    <>
      <InitialsAvatar text={name} fileId={avatar} className="size-5.5 text-[9px]" />
      <OverflowText component="span" className="min-w-0">
        {name}
      </OverflowText>
    </>
  );
  // Hover styles are added to the link alone, so that a chip without a page does not look
  // clickable.
  return to ? (
    <Link to={to} state={state} className={`${chipClasses} hover:border-control hover:bg-hover`}>
      {content}
    </Link>
  ) : (
    <span className={chipClasses}>{content}</span>
  );
}
