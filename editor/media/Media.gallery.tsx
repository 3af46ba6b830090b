/*
 * Shows media blocks in the gallery: pictures, players, blocks that are still empty, and a
 * read-only document. Blocks are built as plain data, turned into a stored document by
 * writeDocument, and given to the editor as the initial form value or, for reading, directly as
 * text. The provider around them replaces the file functions, so uploads and removals can be tried
 * out here.
 */
import { useState, type ReactNode } from "react";
import { writeDocument } from "#common/document/document.ts";
import type { Block, Properties } from "#common/document/types.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { newBlock } from "../blocks/newBlock.ts";
import { BlockEditor } from "../BlockEditor.tsx";
import { BlockTextEditor } from "../BlockTextEditor.tsx";
import { EditorFilesContext, type EditorFiles } from "./files.ts";
import { resolveLink } from "./links.ts";

/**
 * The encoding is needed because a bare # in the colours would start the fragment of the URL and
 * cut the picture off.
 */
const picture = `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 650 400"><rect width="650" height="400" fill="#c9d4f5"/><circle cx="480" cy="120" r="48" fill="#fff3c4"/><path d="M0 400 190 170 330 320 430 220 650 400z" fill="#6f7fd6"/></svg>`)}`;

/** Stores files in memory, without a service. */
function Files({ children }: { children: ReactNode }) {
  // Changed in place by uploads, which therefore do not render this component again. `src` reads
  // the map at each call.
  const [stored] = useState(() => new Map([["view", picture]]));
  const [removed, setRemoved] = useState<string[]>([]);
  const [files] = useState<EditorFiles>(() => ({
    async upload(file) {
      // Tests use a GIF for an upload that fails.
      if (file.type === "image/gif") return { result: [] };
      // Ids are not reused, because entries are never deleted: the map starts with one picture, so
      // uploads become file1, file2 and so on.
      const id = `file${stored.size}`;
      stored.set(id, URL.createObjectURL(file));
      return { result: [id] };
    },
    src: (id) => stored.get(id) ?? "",
    // Only lists the ids. The files stay in the map, so their URLs can still be found.
    removeMany: async (ids) => setRemoved((before) => [...before, ...ids]),
  }));
  return (
    <EditorFilesContext value={files}>
      {children}
      <output aria-label="Removed files">{removed.join(", ")}</output>
    </EditorFilesContext>
  );
}

const text = (words: string) => newBlock("Paragraph", { children: [{ text: words }] });
const embed = (link: string) => newBlock("Embed", { props: { provider: resolveLink(link), sizes: { width: 500, height: 280 } } });
const image = (props: Properties, meta: Partial<Block["meta"]> = {}) => newBlock("Image", { props }, meta);

/**
 * Both image sources contain the id "view", under which the map holds the picture, once with a
 * token and once without. The sizes keep its ratio of 650 to 400: a width of 500 gives 307.7,
 * rounded to 308, and 325 gives 200.
 */
const pictures = [
  text("The view from the workshop"),
  image({ src: "/files/view/view?token=old", alt: "Hills", fit: "contain", sizes: { width: 500, height: 308 } }),
  text("And once more, at the right"),
  image({ src: "/files/view/view", sizes: { width: 325, height: 200 } }, { align: "right" }),
];
/**
 * The Figma link has no node-id, so its id becomes "unknown". The last link matches no provider:
 * its type is null and its id is the link itself.
 */
const players = [
  "https://www.youtube.com/watch?v=abcdefghijk",
  "https://vimeo.com/12345",
  "https://www.dailymotion.com/video/x8abcd",
  "https://www.figma.com/file/plan",
  "https://www.instagram.com/p/Cabc/",
  "https://x.com/vorkan/status/12345",
  "www.example.com/page",
].map(embed);

const Writing = ({ blocks }: { blocks: Block[] }) => (
  <Files>
    <GalleryForm defaultValues={{ text: writeDocument(blocks) }}>
      <div className="col-span-full">
        <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" markDirty />
      </div>
    </GalleryForm>
  </Files>
);

export default gallery("Pictures and players", {
  Pictures: () => <Writing blocks={pictures} />,
  Players: () => <Writing blocks={players} />,
  Empty: () => <Writing blocks={[text("Above"), newBlock("Image"), newBlock("Embed"), newBlock("Video"), text("Below")]} />,
  Reading: () => (
    <Files>
      <BlockEditor name="text" readOnly text={writeDocument([...pictures, ...players])} className="max-w-[720px]" />
    </Files>
  ),
});
