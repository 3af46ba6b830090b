import { Plugin, TextSelection, type Command, type EditorState } from "prosemirror-state";
import { newId } from "#common/document/ids.ts";
import { clientPath, safeUrl } from "../rendering/safeUrl.ts";
import { linkType } from "./schema.ts";

type Range = { from: number; to: number };

/** Returns the complete link at the start of the selection. */
function linkAround({ selection: { $from }, doc }: EditorState): (Range & { url: string }) | undefined {
  const link = linkType.isInSet($from.marks()) ?? ($from.nodeAfter && linkType.isInSet($from.nodeAfter.marks));
  if (!link) return undefined;
  const edges: number[] = [];
  doc.nodesBetween($from.start(), $from.end(), (node, pos) => {
    if (node.isText && link.isInSet(node.marks)) edges.push(pos, pos + node.nodeSize);
  });
  return { from: edges[0]!, to: edges.at(-1)!, url: String(link.attrs.props?.url ?? "") };
}

export const linkUrlAt = (state: EditorState) => linkAround(state)?.url;

/** Links the selected text, or changes the link at the cursor. Without a URL, the link is removed. */
export const setLink =
  (url: string): Command =>
  (state, dispatch) => {
    const { selection, tr } = state;
    const { from, to } = selection.empty ? (linkAround(state) ?? selection) : selection;
    if (from === to) return false;
    tr.removeMark(from, to, linkType);
    if (url) tr.addMark(from, to, linkType.create({ id: newId(), props: { url } }));
    dispatch?.(tr);
    return true;
  };

/** Plugin that opens links on click with a modifier key. A plain click places the cursor. */
export const openLinks = () =>
  new Plugin({
    props: {
      handleClick({ state }, pos, event) {
        if (!event.ctrlKey && !event.metaKey) return false;
        const url = linkUrlAt(state.apply(state.tr.setSelection(TextSelection.near(state.doc.resolve(pos)))));
        const target = safeUrl(url);
        const ownPath = target && clientPath(target);
        if (ownPath) location.assign(ownPath);
        else if (target) open(target, "_blank", "noopener,noreferrer");
        return !!target;
      },
    },
  });
