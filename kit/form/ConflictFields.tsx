/*
 * Shows one row per conflict, with a button for each side, and reports the choice to the parent,
 * which owns the list and the selected side. A row knows only the key path of its field, so it
 * resolves that to a form path and searches the surrounding form for the element whose
 * `data-contested` attribute equals it. That element provides the row's caption and is the target
 * to scroll to after a choice.
 */
import Button from "@mui/material/Button";
import { useEffect, useId, useRef, useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { pathOf } from "./mergeValues.ts";
import type { Conflict, Side } from "./useRecordMerging.ts";

const texts = "core:components.contested";
/**
 * Sets the order of the buttons; each name is also the last part of its translation key.
 */
const sides: Side[] = ["mine", "theirs"];

type ConflictFieldsProps = { list: Conflict[]; onSelect: (conflict: Conflict, side: Side) => void };

/** Lists fields that two people have changed, with buttons to select a version, which the field then shows. */
export const ConflictFields = ({ list, onSelect }: ConflictFieldsProps) => (
  <div className="max-h-[30dvh] overflow-y-auto">
    {list.map((conflict) => (
      <ConflictField key={conflict.keyPath.join()} conflict={conflict} onSelect={(side) => onSelect(conflict, side)} />
    ))}
  </div>
);

/** Returns the label of a field without its asterisk, or the title of its card. */
const captionOf = (field: Element) =>
  field.querySelector("label")?.firstChild?.textContent || field.closest("section")?.querySelector("h2, [role=heading]")?.textContent;

function ConflictField({ conflict: { keyPath, side }, onSelect }: { conflict: Conflict; onSelect: (side: Side) => void }) {
  const { t } = useTranslation("core");
  const { getValues } = useFormContext();
  const id = useId();
  const box = useRef<HTMLDivElement>(null);
  const field = useRef<Element>(null);
  const [caption, setCaption] = useState("");
  // Resolved again on each render against the form's current values, and the effect below starts
  // over when the result changes.
  const path = pathOf(getValues(), keyPath);

  useEffect(() => {
    const form = box.current?.closest("form");
    function findField() {
      const found = form?.querySelector(`[data-contested="${path}"]`);
      // Keeps the previous element and caption when nothing matches. Until a first match, the row
      // shows the general text instead of a question with the field's name.
      if (!found) return;
      field.current = found;
      setCaption(captionOf(found) ?? "");
    }
    findField();
    // The field may render later, when its card has opened.
    const observer = new MutationObserver(findField);
    if (form) observer.observe(form, { subtree: true, attributeFilter: ["data-contested"] });
    return () => observer.disconnect();
    // `t` changes with the language, and so do the labels.
  }, [path, t]);
  function selectSide(selected: Side) {
    onSelect(selected);
    // "nearest" leaves the page where it is if the field is already fully visible.
    field.current?.scrollIntoView({ behavior: "smooth", block: "nearest" });
  }
  // Has to come after the hooks, which must run in the same order on every render. Without the
  // box, the effect finds no form and observes nothing.
  if (!path) return null;
  return (
    <div ref={box} role="group" aria-labelledby={id} className="ContestedField flex min-h-11 items-center gap-2 border-b border-line py-1">
      <span id={id} className="min-w-0 flex-1 text-xs">
        {caption ? t(`${texts}.question`, { name: caption }) : t(`${texts}.field`)}
      </span>
      {sides.map((name) => (
        <Button
          key={name}
          size="small"
          variant="outlined"
          aria-pressed={side === name}
          className={`max-sm:h-10 ${side === name ? "border-accent-focus bg-accent-soft text-accent-ink" : ""}`}
          onClick={() => selectSide(name)}
        >
          {t(`${texts}.${name}`)}
        </Button>
      ))}
    </div>
  );
}
