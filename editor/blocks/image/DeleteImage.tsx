import { useEditor } from "../../core/useEditor.ts";
import { blockFrom } from "../../core/codec.ts";
import { blockOf } from "../../core/schema.ts";
import { useEditorFiles } from "../../media/files.ts";
import { ownFileId } from "../../media/ownFile.ts";
import { DeleteItem, type DeleteItemProps } from "../../tools/DeleteItem.tsx";

/** The stored file goes with its last block in the document. Pictures of other hosts are not ours to delete. */
export function DeleteImage({ block, onDelete, ...item }: DeleteItemProps) {
  const { view } = useEditor();
  const { removeMany } = useEditorFiles();

  function remove() {
    const id = ownFileId(block.value[0]?.props?.src);
    const others = view.state.doc.children.filter((node) => blockOf(node).id !== block.id);
    const isShown = others.some((node) => JSON.stringify(blockFrom(node)).includes(`/files/view/${id}`));
    // the block goes in any case
    if (id && !isShown) void removeMany([id]);
    onDelete();
  }
  return <DeleteItem {...item} block={block} onDelete={remove} />;
}
