/*
 * Shows the table block in the gallery, once in a form for writing and once read-only, both
 * starting from the same sample document.
 */
import { writeDocument } from "#common/document/document.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { gallery } from "#kit/gallery/gallery.ts";
import { BlockEditor } from "../../BlockEditor.tsx";
import { BlockTextEditor } from "../../BlockTextEditor.tsx";
import { newBlock } from "../newBlock.ts";
import { buildTableElements } from "./cells.ts";

const line = (text: string) => newBlock("Paragraph", { children: [{ text }] });

/**
 * The first row sets the number of columns, so the rows need equal lengths: the sample has 4 rows
 * of 3 words, which fill 12 cells.
 */
function tableOf(words: string[][]) {
  const table = buildTableElements({ rows: words.length, columns: words[0]!.length, headerRow: true });
  // Has to be in row order, because `JSON.parse` visits array items by index and each "text" key
  // takes the next word from the front.
  const texts = words.flat();
  // Replaces the empty text of each cell.
  return newBlock(
    "Table",
    JSON.parse(JSON.stringify(table), (key, value) => (key === "text" ? texts.shift() : value)),
  );
}

const days = writeDocument([
  line("Days and people"),
  tableOf([
    ["Day", "With whom", "What about"],
    ["Monday", "Sofiia Bondar", "Contract, insurance"],
    ["Tuesday", "Your mentor", "How the team works"],
    ["Thursday", "Workshop", "The instruments"],
  ]),
]);

export default gallery("Table", {
  Writing: () => (
    <GalleryForm defaultValues={{ text: days }}>
      <div className="col-span-full">
        <BlockTextEditor fieldName="text" title="Text" defaultShowType="editor" markDirty />
      </div>
    </GalleryForm>
  ),
  Reading: () => <BlockEditor name="text" readOnly text={days} className="max-w-[720px]" />,
});
