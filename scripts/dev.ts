// Development server: the service with the demo company, and the client with hot reloading.
import { createServer } from "vite";

process.env.DEMO_PASSWORD ||= "demo";
await import("../server/main.ts");
const client = await createServer();
await client.listen();
client.printUrls();
