import { useNavigate } from "react-router";
import { FilesListViewBox, toAttachments } from "#features/files/public.ts";
import { useUserOperations } from "../store.ts";
import type { UserBoxProps } from "./types.ts";

/** The newest papers of somebody. */
export function UsersFilesBox({ item: { id, files }, status }: UserBoxProps) {
  const navigate = useNavigate();
  const { get, update } = useUserOperations();
  return (
    <FilesListViewBox
      files={files}
      status={status}
      permissionsDownload="users.information.other.download"
      permissionsDelete="users.information.files.other.write"
      withDelete
      onDelete={(gone) => void update(id, { files: toAttachments((get(id)?.files ?? []).filter((file) => file.id !== gone.id)) })}
      onShowMore={() => void navigate(`/users/${id}/files`)}
    />
  );
}
