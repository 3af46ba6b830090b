/*
 * Holds the id of the open group in a single state value, from which each row gets its `isOpen`
 * flag. A row changes nothing itself: its button calls `toggle`, which replaces the id, so opening
 * one group closes the other.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import { useId, useState, type ReactNode } from "react";
import { Fold } from "#kit/card/Fold.tsx";
import { useWasOpen } from "#kit/page/useWasOpen.ts";

/**
 * The `id` must be unique within the list, as it is both the React key and the value compared with
 * the open id. A `count` of 0 is not displayed.
 */
type Group = { id: string; title: string; count: number; content: ReactNode };

/** Shows collapsible groups, of which only one can be open. */
export function GroupAccordion({ groups, defaultOpen }: { groups: Group[]; defaultOpen?: string }) {
  // The prop only sets the first value, so changing it later has no effect. Undefined means that
  // all groups are closed. The id stays when its group leaves the list, so the group is open again
  // if it returns.
  const [open, setOpen] = useState(defaultOpen);
  return (
    <ul className="border-y border-line-soft">
      {groups.map((group) => (
        <AccordionGroup
          key={group.id}
          {...group}
          isOpen={group.id === open}
          toggle={() => setOpen(group.id === open ? undefined : group.id)}
        />
      ))}
    </ul>
  );
}

function AccordionGroup({ title, count, content, isOpen, toggle }: Omit<Group, "id"> & { isOpen: boolean; toggle: () => void }) {
  // Links the button to the content that it controls, for screen readers.
  const id = useId();
  // Decides whether `content` is rendered. The `div` with the id is passed to `Fold` in either
  // case.
  const wasOpen = useWasOpen(isOpen);
  return (
    <li className="border-line-soft not-first:border-t">
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={id}
        onClick={toggle}
        className="flex min-h-11 w-full items-center gap-2 px-5 text-left font-semibold text-ink hover:bg-hover"
      >
        <span className="flex-1">{title}</span>
        {count > 0 && <span className="text-muted">{count}</span>}
        <ChevronDownRegular fontSize={20} className={`flex-none text-muted transition-transform ${isOpen ? "rotate-180" : ""}`} />
      </button>
      <Fold isOpen={isOpen}>
        <div id={id}>{wasOpen && content}</div>
      </Fold>
    </li>
  );
}
