/*
 * Checks that `sendContent` returns without streaming when the response is already destroyed. This
 * test's own source serves as the file.
 */
import { IncomingMessage, ServerResponse } from "node:http";
import { Socket } from "node:net";
import { expect, test } from "vitest";
import { sendContent } from "./content.ts";

test("closes a file if the client disconnects before it is sent", async () => {
  const request = new IncomingMessage(new Socket());
  const response = new ServerResponse(request);
  response.destroy();
  // If the file stayed open, this would never resolve.
  await expect(sendContent(request, response, { path: import.meta.filename, version: "1", headers: {} })).resolves.toBeUndefined();
});
