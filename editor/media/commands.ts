/*
 * Builds the commands for one type of media block, so that image, video and embed share the same
 * way to create, insert, remove and update. Callers pass the editor and address blocks by id.
 */
import type { Properties } from "#common/document/types.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { deleteBlock, findBlock, insertBlock, setProps, type InsertOptions } from "../core/blocks.ts";
import type { Editor } from "../core/Editor.ts";

export type PropsOption = { props?: Properties };

/** Creates the commands of an image, video or embedded page. `completeProps` adds the stored properties that callers leave out. */
export const mediaCommands = (type: string, completeProps = (props: Properties) => props) => {
  const createBlock = ({ props = {} }: PropsOption) => newBlock(type, { props: completeProps(props) }, { align: "center" });
  return {
    // Returns only the element, so the centred alignment, which belongs to the block, is not part
    // of it.
    build: (options: PropsOption = {}) => createBlock(options).value[0]!,
    insert: ({ view }: Editor, { at, focus, ...options }: PropsOption & InsertOptions = {}) =>
      insertBlock(view, createBlock(options), { at, focus }),
    remove: ({ view }: Editor, blockId: string) => deleteBlock(view, blockId),
    update({ view }: Editor, blockId: string, props: Properties) {
      // Properties belong to the element inside the block, whose id has to be looked up first. An
      // unknown block id changes nothing.
      const found = findBlock(view.state.doc, blockId);
      if (found) setProps(view, blockId, found.node.attrs.id, props);
    },
  };
};
