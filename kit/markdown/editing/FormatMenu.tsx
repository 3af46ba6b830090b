/*
 * Shows a menu of text formats at a given point and reports the choice. A choice leaves as a tool
 * name through `run`, while the icons come from the shared `tools` table. Nothing here changes
 * text.
 */
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import { tools, type ToolName } from "./tools.ts";

/** The captions are not translated. */
export const markdownContextFormats: { caption: string; format: ToolName }[] = [
  { caption: "Bold", format: "bold" },
  { caption: "Italic", format: "italic" },
  { caption: "Strikethrough", format: "strikethrough" },
  { caption: "Heading", format: "heading" },
  { caption: "Quote", format: "quote" },
  { caption: "Code", format: "code" },
];

/**
 * Coordinates relative to the browser's viewport, as Material UI expects for `anchorPosition`, not
 * to the editor or the scrolled page.
 */
export type PointerPosition = { left: number; top: number };
type FormatMenuProps = { position: PointerPosition; onClose: () => void; run: (name: ToolName) => void };

/** Context menu of the editor. */
export function FormatMenu({ position, onClose, run }: FormatMenuProps) {
  function selectFormat(format: ToolName) {
    onClose();
    run(format);
  }
  // `open` is constant, so the menu disappears only when the parent stops rendering it in response
  // to `onClose`.
  return (
    <Menu open onClose={onClose} anchorReference="anchorPosition" anchorPosition={position} transitionDuration={0}>
      {markdownContextFormats.map(({ caption, format }) => {
        const Icon = tools[format].icon;
        return (
          <MenuItem key={format} onClick={() => selectFormat(format)} className="gap-2.5!">
            <Icon fontSize={20} className="text-muted" />
            {caption}
          </MenuItem>
        );
      })}
    </Menu>
  );
}
