import { useEditor } from "../../core/useEditor.ts";
import { blockFrom } from "../../core/codec.ts";
import { blockOf } from "../../core/schema.ts";
import { fileUrl, useEditorFiles } from "../../media/files.ts";
import { ownFileId } from "../../media/ownFile.ts";
import { DeleteItem, type DeleteItemProps } from "../../tools/DeleteItem.tsx";

/** Menu entry that deletes the block, and the stored file of its image unless another block shows it. */
export function DeleteImage({ block, onDelete, ...item }: DeleteItemProps) {
  const { view } = useEditor();
  const { removeMany } = useEditorFiles();

  function remove() {
    const id = ownFileId(block.value[0]?.props?.src);
    const isShownElsewhere = (fileId: string) =>
      view.state.doc.children.some((node) => blockOf(node).id !== block.id && JSON.stringify(blockFrom(node)).includes(fileUrl(fileId)));
    // Not awaited, because the block is deleted in any case.
    if (id && !isShownElsewhere(id)) void removeMany([id]);
    onDelete();
  }
  return <DeleteItem {...item} block={block} onDelete={remove} />;
}
