/*
 * Mirrors the element's `checked` property in a checkbox and writes each change back through
 * `changes.setProps`. When the block is not editable, the input is inert and ignores the pointer,
 * but still shows its state.
 */
import Checkbox from "@mui/material/Checkbox";
import { useTranslation } from "react-i18next";
import type { ElementComponentProps } from "../kind.ts";

/** Checkbox of a task; disabled for readers. */
export function TodoCheck({ element, isEditable, changes }: ElementComponentProps) {
  const { t } = useTranslation("core");
  return (
    <Checkbox
      size="small"
      disableRipple
      checked={element.props?.checked === true}
      onChange={(_, checked) => changes.setProps(element.id, { checked })}
      slotProps={{ input: { "aria-label": t("core:components.blocks.titles.todoList"), inert: !isEditable } }}
      className={`absolute! top-0.5 start-0 p-0.5! ${isEditable ? "" : "pointer-events-none"}`}
    />
  );
}
