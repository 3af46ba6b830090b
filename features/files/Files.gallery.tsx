/*
 * Shows the components for files and avatars in the gallery with sample data. The file examples
 * share one list of samples and take different parts of it, while the avatar examples need just a
 * text and sometimes a file id. Examples that react to the user keep their state locally, so
 * nothing has to be stored.
 */
import { useState } from "react";
import { gallery } from "#kit/gallery/gallery.ts";
import { GalleryForm } from "#kit/form/GalleryForm.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import {
  AvatarButtons,
  FilesListViewBox,
  FilesListWithActionMenu,
  FilesUploadField,
  InitialsAvatar,
  InitialsPictureBox,
  type AttachedFile,
} from "./public.ts";

/**
 * Each entry becomes one sample file, with the key as its format.
 */
const mimeTypes = {
  pdf: "application/pdf",
  xlsx: "application/vnd.ms-excel",
  jpg: "image/jpeg",
  mp3: "audio/mpeg",
  mp4: "video/mp4",
  csv: "text/csv",
};

/**
 * Gives seven files with growing sizes, from 1 + 700 = 701 bytes for the first to 3 ** 18 + 700 =
 * 387,421,189 for the last, to show different units. The month is the index plus one after a fixed
 * zero, so the list can have nine files at most before the dates become invalid.
 */
const sampleFiles = [
  ...Object.entries(mimeTypes).map(([format, mimetype]) => ({ format, mimetype, name: `Onboarding ${format}` })),
  { format: "", mimetype: "application/octet-stream", name: "A very long name that somebody gave to a file without any extension at all" },
].map((file, index) => ({
  ...file,
  id: `file-${index}`,
  size: 3 ** (index * 3) + 700,
  assignment: "file",
  createdAt: `2026-0${index + 1}-01T09:00:00Z`,
})) as AttachedFile[];

const Form = () => (
  <GalleryForm defaultValues={{ files: sampleFiles.slice(0, 2) }}>
    <FilesUploadField entityType="users" className="md:col-span-3" />
  </GalleryForm>
);

const Empty = () => (
  <GalleryForm>
    <FilesUploadField className="md:col-span-2" />
  </GalleryForm>
);

const Box = () => (
  <div className="grid max-w-3xl items-start gap-5 md:grid-cols-2">
    <FilesListViewBox files={sampleFiles} />
    <FilesListViewBox files={sampleFiles} title="All of them" fullList withDelete />
  </div>
);

const WithMenu = () => {
  // Starts with three of the seven files while `total` gives the full number, so there is more to
  // load until `onLoadMore` shows the rest.
  const [count, setCount] = useState(3);
  return (
    <div className="max-w-sm">
      <FilesListWithActionMenu
        files={sampleFiles.slice(0, count)}
        total={sampleFiles.length}
        onLoadMore={() => setCount(sampleFiles.length)}
        actionMenu={(id, download) => <ActionsMenu id={id} items={[{ type: "action", text: "Download", action: download }]} />}
      />
    </div>
  );
};

/**
 * Covers a file id without a sample file behind it, a single lowercase word, and a text of spaces
 * alone.
 */
const Avatars = () => (
  <div className="flex items-center gap-4">
    <InitialsAvatar text="Олена Гнатюк" fileId="missing file" />
    <InitialsAvatar text="anna" className="size-10 text-sm" />
    <InitialsAvatar text="  " />
    <div className="w-48">
      <InitialsPictureBox text="Van of the office" />
    </div>
  </div>
);

function Picture() {
  // Null means no picture. Both the picture and the buttons read this state, so a saved id appears
  // in both at once.
  const [avatar, setAvatar] = useState<string | null>(null);
  return (
    <div className="flex w-60 flex-col gap-4">
      <InitialsPictureBox text="Anna Maria Lopez" fileId={avatar} />
      <AvatarButtons
        avatar={avatar}
        save={async (id) => {
          setAvatar(id);
          // `save` is awaited for its result, so the example resolves with true in place of a
          // request.
          return true;
        }}
      />
      <output aria-label="Saved picture">{avatar}</output>
    </div>
  );
}

export default gallery("Files of a record", { Form, Empty, Box, WithMenu, Avatars, Picture });
