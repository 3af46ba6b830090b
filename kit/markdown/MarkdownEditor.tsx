import { useEventCallback, useForkRef } from "@mui/material/utils";
import { Suspense, useRef, useState, type ComponentProps, type KeyboardEvent, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { commands, insert } from "./editing/commands.ts";
import { EditorTools } from "./editing/EditorTools.tsx";
import { FormatMenu, type PointerPosition } from "./editing/FormatMenu.tsx";
import type { UndoHistory } from "./editing/UndoHistory.ts";
import { toolOfKeys, type ToolbarEntry, type ToolName } from "./editing/tools.ts";
import { useMarkdownArea } from "./editing/useMarkdownArea.ts";

const MarkdownGuide = lazyNamed(() => import("./editing/MarkdownGuide.tsx"), "MarkdownGuide");

export type MarkdownEditorOptions = {
  /** Further tools at the end of the toolbar. */
  customToolbarIcon?: ToolbarEntry[];
  /** Names of hidden tools. */
  exclude?: string[];
  /** Text that is inserted at the cursor whenever it changes and is not empty. */
  template?: string;
  /** Called after the text was inserted or skipped. Clear it here to allow inserting the same text again. */
  onSetTemplate?: () => void;
};

type MarkdownEditorProps = MarkdownEditorOptions & {
  value: string;
  onChange: (text: string) => void;
  /** Undo history, kept while the editor is unmounted. */
  undoHistory: UndoHistory;
  /** Props of the text area. */
  mde?: ComponentProps<"textarea">;
};

/** Markdown editor with a toolbar, an auto-growing text area and a context menu with formats. */
export function MarkdownEditor(props: MarkdownEditorProps) {
  const { value, onChange, undoHistory, customToolbarIcon, exclude, template, onSetTemplate, mde } = props;
  const { t } = useTranslation("core");
  const { open } = useModalManager();
  const { area, areaProps, change, undoOrRedo } = useMarkdownArea(value, onChange, undoHistory);
  const ref = useForkRef(area, mde?.ref);
  const [menuPosition, setMenuPosition] = useState<PointerPosition>();
  const handledText = useRef(template);

  useEffectOn(() => {
    // On mount, skips a text that was set before, for example during the preview.
    const isSkipped = template === handledText.current;
    handledText.current = template;
    if (!template) return;
    if (!isSkipped) change(insert(template));
    onSetTemplate?.();
  }, [template]);

  const run = useEventCallback((name: ToolName) => {
    if (name === "guide") {
      const guide = (
        <Suspense>
          <MarkdownGuide />
        </Suspense>
      );
      return void open({ id: "markdown-guide", title: t("core:components.textEditor.tools.guide"), component: guide });
    }
    if (name === "undo" || name === "redo") undoOrRedo(name);
    else change(commands[name]);
    area.current!.focus();
  });

  function handleKeyDown(event: KeyboardEvent<HTMLTextAreaElement>) {
    mde?.onKeyDown?.(event);
    const tool = toolOfKeys(event);
    if (event.defaultPrevented || !tool || exclude?.includes(tool)) return;
    event.preventDefault();
    run(tool);
  }
  function toggleMenu(event: MouseEvent) {
    // Touch devices select text with a long press. With Shift, the browser's own context menu opens, which offers spelling corrections.
    if ((event.nativeEvent as PointerEvent).pointerType === "touch" || event.shiftKey) return;
    event.preventDefault();
    setMenuPosition(menuPosition ? undefined : { left: event.clientX + 2, top: event.clientY - 6 });
  }

  return (
    <div className="@container" onContextMenu={toggleMenu} data-open={menuPosition ? "" : undefined}>
      <EditorTools exclude={exclude} customTools={customToolbarIcon} run={run} />
      <textarea
        {...mde}
        {...areaProps}
        ref={ref}
        onKeyDown={handleKeyDown}
        dir="auto"
        spellCheck
        className="block field-sizing-content max-h-[60dvh] min-h-28 w-full resize-none scroll-py-2.5 px-3 py-2.5 text-ink outline-none max-sm:text-[16px]/[24px]"
      />
      {menuPosition && <FormatMenu position={menuPosition} onClose={() => setMenuPosition(undefined)} run={run} />}
    </div>
  );
}
