import Button from "@mui/material/Button";
import { gallery } from "../gallery/gallery.ts";
import { useModalManager } from "./ModalManagerContext.ts";

function Confirm() {
  const { confirm } = useModalManager();
  const ask = () =>
    confirm({ title: "Delete item?", message: "Are you sure you want to delete this item?", onConfirm: () => {}, color: "error" });
  return <Button onClick={ask}>Ask</Button>;
}

function Loading() {
  const { open } = useModalManager();
  const show = () =>
    open({
      title: "Change password",
      subtitle: "for Oksana Marchenko",
      component: <div className="p-5">A window whose button is at work</div>,
      status: "loading",
      buttons: [
        { title: "Cancel", action: "close", color: "error", variant: "outlined" },
        { title: "Submit", action: "submit", variant: "contained" },
      ],
    });
  return <Button onClick={show}>Open</Button>;
}

export default gallery("Modal", { Confirm, Loading });
