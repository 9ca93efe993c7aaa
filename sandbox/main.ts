import { startSandbox } from './sandbox.ts';

const { url } = await startSandbox({ port: Number(process.env.PORT ?? 8080) });
console.log(url);
