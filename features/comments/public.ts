/** Whether there are comments. What needs them is not offered without. */
export const hasComments: boolean = false;

type CommentsSideBarProps = {
  open: boolean;
  onClose: () => void;
  /** Whose thread it is. */
  entityType: "vacancies" | "candidates" | "users";
  entityId: string;
  permissions: { canWrite: boolean; canOtherDelete: boolean };
};
export const CommentsSideBar = (_: CommentsSideBarProps) => null;
