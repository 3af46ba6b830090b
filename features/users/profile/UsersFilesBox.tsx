import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListViewBox } from "#features/files/public.ts";
import { useUserOperations } from "../store.ts";
import { useCanChange } from "../useCanChange.ts";
import type { UserBoxProps } from "./types.ts";

/** Shows the latest files of an employee. */
export function UsersFilesBox({ item, status }: UserBoxProps) {
  const { id, files } = item;
  const navigate = useNavigate();
  const { update } = useUserOperations();
  // users see their own files without the permission for the page with all of them
  const canOpenList = useCan()("users.information.files.other.read");
  return (
    <FilesListViewBox
      files={files}
      status={status}
      permissionsDownload="users.information.other.download"
      permissionsDelete="users.information.files.other.write"
      withDelete={useCanChange()(item)}
      onDelete={(deleted) => void update(id, { files: { remove: [deleted.id] } })}
      fullList={!canOpenList}
      onShowMore={() => void navigate(`/users/${id}/files`)}
    />
  );
}
