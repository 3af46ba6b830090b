/**
 * Shows a message's title above its text, leaving out whichever is empty; line breaks in the text
 * are kept.
 */
export type SnackbarMessage = { title?: string; message?: string };

export function SnackbarContent({ notification: { title, message } }: { notification: SnackbarMessage }) {
  return (
    <div className="min-w-0 flex-1">
      {title && <b className="block font-semibold text-ink">{title}</b>}
      {message && <p className="text-xs wrap-anywhere whitespace-pre-line text-text">{message}</p>}
    </div>
  );
}
