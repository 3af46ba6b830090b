import { useNavigate } from "react-router";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";

/** Returns a function that replaces the buttons of a finished dialog with one that opens the result. */
export function useResultButton() {
  const { update: updateModal, actions: setActions, close } = useCurrentModal();
  const navigate = useNavigate();
  return (title: string, url: string) => {
    updateModal({ buttons: [{ title, action: "redirect", variant: "contained" }], mergeStrategy: "rewrite" });
    setActions({
      redirect() {
        close();
        void navigate(url);
      },
    });
  };
}
