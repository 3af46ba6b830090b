import { Suspense, useState, type ReactNode } from "react";
import { ToolButton, type ToolButtonProps } from "./ToolButton.tsx";

type DialogToolProps = Omit<ToolButtonProps, "onClick"> & {
  /** Renders the dialog, whose code can load on demand. */
  dialog: (close: () => void) => ReactNode;
};

/** Tool of the top bar that opens a dialog. */
export function DialogTool({ dialog, ...button }: DialogToolProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <ToolButton {...button} aria-haspopup="dialog" aria-expanded={isOpen} onClick={() => setOpen(true)} />
      <Suspense>{isOpen && dialog(() => setOpen(false))}</Suspense>
    </>
  );
}
