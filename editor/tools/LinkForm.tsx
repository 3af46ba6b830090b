/*
 * Edits the URL of a link while the text selection stays in the editor. Confirming, pressing Enter
 * and submitting the surrounding form lead to `apply`, which sets the link on the current
 * selection and closes. Because the link goes to whatever is selected then, the form also watches
 * the editor and closes once its selection is lost.
 */
import { CheckmarkRegular, LinkDismissRegular } from "@fluentui/react-icons";
import { useEffect, useState, type KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useBeforeSubmit } from "#kit/form/useBeforeSubmit.ts";
import type { Editor } from "../core/Editor.ts";
import { setLink } from "../core/links.ts";

/** Input for a link's URL, which replaces the toolbar. Not a form element, because forms cannot be nested. */
export function LinkForm({ editor, initialUrl, onClose }: { editor: Editor; initialUrl: string; onClose: () => void }) {
  const { t } = useTranslation("core");
  const [url, setUrl] = useState(initialUrl);

  useEffect(() => {
    // The input takes the focus, so the editor is asked to keep the selection visible until the
    // form unmounts.
    editor.setSelectionShown(true);
    return () => editor.setSelectionShown(false);
  }, [editor]);

  // Closes when the user selects something else, or when the selected text is deleted.
  useEffectOn(() => {
    let { doc, selection } = editor.view.state;
    const closeOnChange = () => {
      const state = editor.view.state;
      // With the same document, any other selection counts as lost. After an edit, positions may
      // have shifted, so only an empty selection does.
      const isLost = state.doc === doc ? !state.selection.eq(selection) : state.selection.empty;
      // Remembers this state, so that the next update is compared with it and not with the one at
      // opening.
      ({ doc, selection } = state);
      if (isLost) onClose();
    };
    const unsubscribe = editor.subscribe(closeOnChange);
    return () => void unsubscribe();
  }, [editor]);

  function apply(value: string) {
    setLink(value.trim())(editor.view.state, editor.view.dispatch);
    onClose();
  }
  // An unchanged URL is left alone, so submitting does not touch the document needlessly.
  useBeforeSubmit(
    () => editor.view.dom,
    () => url !== initialUrl && apply(url),
  );
  function handleKeyDown(event: KeyboardEvent) {
    if (event.key !== "Enter") return;
    // Enter in an input would otherwise submit the surrounding form.
    event.preventDefault();
    apply(url);
  }
  return (
    <>
      <input
        // eslint-disable-next-line jsx-a11y/no-autofocus -- opened by the user
        autoFocus
        type="text"
        inputMode="url"
        value={url}
        placeholder="https://"
        aria-label={t("core:components.blocks.tools.address")}
        onChange={({ target }) => setUrl(target.value)}
        onKeyDown={handleKeyDown}
        className="h-7 w-64 min-w-0 bg-transparent px-2 text-[13px] text-ink outline-none placeholder:text-faint max-sm:h-10 max-sm:text-[16px]"
      />
      <TooltipIconButton title={t("core:components.blocks.tools.apply")} onClick={() => apply(url)}>
        <CheckmarkRegular fontSize={20} />
      </TooltipIconButton>
      {initialUrl && (
        <TooltipIconButton title={t("core:components.blocks.tools.unlink")} onClick={() => apply("")}>
          <LinkDismissRegular fontSize={20} />
        </TooltipIconButton>
      )}
    </>
  );
}
