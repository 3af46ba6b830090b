const escapes: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;" };

/** Returns a complete document. Chats show its whole text, but of an HTML fragment only the first block. */
export const pageOf = (body: string) => `<!doctype html><html><head><meta charset="utf-8"></head><body>${body}</body></html>`;

/** Converts plain text to a document that looks the same. */
export const plainPage = (text: string) =>
  pageOf(`<div style="white-space:pre-wrap">${text.replace(/[&<>]/g, (character) => escapes[character]!)}</div>`);
