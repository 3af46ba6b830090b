// For work on the client: the service with its demo company, and the client as it is written, redrawn at every change.
import { createServer } from "vite";

process.env.DEMO_PASSWORD ||= "demo";
await import("../server/main.ts");
const client = await createServer();
await client.listen();
client.printUrls();
