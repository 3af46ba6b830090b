import { isHistoryTransaction } from "prosemirror-history";
import { Plugin, Selection, type EditorState, type Transaction } from "prosemirror-state";
import type { EditorView } from "prosemirror-view";
import { quiet, selectionAtGap } from "../../core/blocks.ts";
import { insertBlockOfType } from "../../core/commands.ts";
import { fileUrl } from "../../media/files.ts";
import { ownFileId } from "../../media/ownFile.ts";
import { registerFileUpload } from "./pendingUploads.ts";
import { isDroppable } from "#kit/form/PicturePicker.tsx";

/** Checks for HTML of a word processor, which refers to a local file and includes the image separately. */
function isLocalImage(html: string) {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  const images = body.querySelectorAll("img");
  return images.length === 1 && !body.textContent.trim() && /^\s*file:/i.test(images[0]!.getAttribute("src") ?? "");
}

/** Returns images that were pasted as files, such as screenshots. Some programs add an image of copied text, which is ignored. */
function imagesIn(data: DataTransfer | null) {
  if (!data?.files.length || data.getData("text/plain").trim()) return [];
  const html = data.getData("text/html");
  return !html || isLocalImage(html) ? [...data.files].filter(isDroppable) : [];
}

function insertImages(view: EditorView, tr: Transaction, files: File[]) {
  for (const file of files) {
    const image = insertBlockOfType(tr, "Image").selection.$from.nodeAfter!;
    registerFileUpload(image.attrs.id, file, { isPasted: true });
  }
  view.dispatch(tr.setSelection(selectionAtGap(tr.doc, tr.selection.to)).scrollIntoView());
}

function paste(view: EditorView, event: ClipboardEvent) {
  const files = imagesIn(event.clipboardData);
  if (!files.length) return false;
  event.preventDefault();
  insertImages(view, view.state.tr, files);
  return true;
}

function drop(view: EditorView, event: DragEvent) {
  const files = imagesIn(event.dataTransfer);
  const position = view.posAtCoords({ left: event.clientX, top: event.clientY });
  if (!files.length || !position) return false;
  event.preventDefault();
  insertImages(view, view.state.tr.setSelection(Selection.near(view.state.doc.resolve(position.pos))), files);
  return true;
}

/** Prevents the browser from opening a file that is dropped next to the text. */
function preventFileDrop(event: DragEvent) {
  if (event.defaultPrevented || !event.dataTransfer?.types.includes("Files")) return;
  event.preventDefault();
  event.dataTransfer.dropEffect = "none";
}

/** Removes access tokens from image URLs in older documents and pasted content, with the next edit. */
function removeTokens(transactions: readonly Transaction[], { doc, tr }: EditorState) {
  if (!transactions.some(({ docChanged }) => docChanged)) return null;
  if (transactions.some((one) => one.getMeta(quiet) || isHistoryTransaction(one))) return null;
  doc.forEach((node, pos) => {
    const id = node.type.name === "image" && ownFileId(node.attrs.props?.src);
    if (id && node.attrs.props.src !== fileUrl(id)) tr.setNodeAttribute(pos, "props", { ...node.attrs.props, src: fileUrl(id) });
  });
  return tr.docChanged ? tr : null;
}

export const imagePlugin = () =>
  new Plugin({
    props: { handleDOMEvents: { paste, drop } },
    appendTransaction: (transactions, _before, state) => removeTokens(transactions, state),
    view() {
      addEventListener("dragover", preventFileDrop);
      addEventListener("drop", preventFileDrop);
      return {
        destroy() {
          removeEventListener("dragover", preventFileDrop);
          removeEventListener("drop", preventFileDrop);
        },
      };
    },
  });
