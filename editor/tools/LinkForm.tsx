import { CheckmarkRegular, LinkDismissRegular } from "@fluentui/react-icons";
import { useEffect, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import type { Editor } from "../core/Editor.ts";
import { setLink } from "../core/links.ts";

/** Takes the address of a link, in the toolbar's place. It is no form of its own: it stands inside one. */
export function LinkForm({ editor, address, onClose }: { editor: Editor; address: string; onClose: () => void }) {
  const { t } = useTranslation("core");
  const [url, setUrl] = useState(address);

  useEffect(() => {
    editor.hold(true);
    return () => editor.hold(false);
  }, [editor]);

  // it belongs to the words that were selected, so it goes with them
  useChangeEffect(() => {
    let { doc, selection } = editor.view.state;
    const follow = () => {
      const now = editor.view.state;
      const isOther = now.doc === doc ? !now.selection.eq(selection) : now.selection.empty;
      ({ doc, selection } = now);
      if (isOther) onClose();
    };
    const unsubscribe = editor.subscribe(follow);
    return () => void unsubscribe();
  }, [editor]);

  function apply(written: string) {
    setLink(written.trim())(editor.view.state, editor.view.dispatch);
    onClose();
  }
  function press(event: KeyboardEvent) {
    if (event.key !== "Enter") return;
    event.preventDefault();
    apply(url);
  }
  return (
    <>
      <input
        // eslint-disable-next-line jsx-a11y/no-autofocus -- the user asked for this field just now
        autoFocus
        type="text"
        inputMode="url"
        value={url}
        placeholder="https://"
        aria-label={t("core:components.blocks.tools.address")}
        onChange={({ target }) => setUrl(target.value)}
        onKeyDown={press}
        className="h-7 w-64 min-w-0 bg-transparent px-2 text-[13px] text-ink outline-none placeholder:text-faint max-sm:h-10 max-sm:text-[16px]"
      />
      <TooltipIconButton title={t("core:components.blocks.tools.apply")} onClick={() => apply(url)}>
        <CheckmarkRegular fontSize={20} />
      </TooltipIconButton>
      {address && (
        <TooltipIconButton title={t("core:components.blocks.tools.unlink")} onClick={() => apply("")}>
          <LinkDismissRegular fontSize={20} />
        </TooltipIconButton>
      )}
    </>
  );
}
