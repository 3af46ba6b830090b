import { useNavigate } from "react-router";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";

/** Once a dialog has done its work, leaves it one button, which leads to what was made. */
export function useSuccessLink() {
  const { update, actions, close } = useCurrentModal();
  const navigate = useNavigate();
  return (title: string, address: string) => {
    update({ buttons: [{ title, action: "redirect", variant: "contained" }], mergeStrategy: "rewrite" });
    actions({
      redirect() {
        close();
        void navigate(address);
      },
    });
  };
}
