/*
 * Folds rarely used fields behind a button that shows whether they are open. The open state
 * belongs to the section, and the fields are not rendered until it is first opened.
 */
import { Add16Regular, ChevronUp16Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useState, type ReactNode } from "react";
import { useWasOpen } from "../page/useWasOpen.ts";
import { Fold } from "./Fold.tsx";

type FoldedSectionProps = { title: string; startsOpen: boolean; children: ReactNode };

/** Collapsible section for rarely used fields. */
export function FoldedSection({ title, startsOpen, children }: FoldedSectionProps) {
  // `startsOpen` counts on the first render only, so changing it later neither opens nor closes
  // the section.
  const [isOpen, setOpen] = useState(startsOpen);
  const wasOpen = useWasOpen(isOpen);
  return (
    <div>
      <Button
        size="small"
        startIcon={isOpen ? <ChevronUp16Regular /> : <Add16Regular />}
        aria-expanded={isOpen}
        className="-ml-2 max-sm:h-10"
        onClick={() => setOpen(!isOpen)}
      >
        {title}
      </Button>
      <Fold isOpen={isOpen}>{wasOpen && <div className="flex flex-col gap-4 pt-2">{children}</div>}</Fold>
    </div>
  );
}
