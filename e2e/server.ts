import { spawn } from 'node:child_process';

export interface Server {
  /** What it printed in place of the parentheses of the pattern. */
  found: string;
  end: () => void;
}

/** Starts a server of this project, which takes a free port and tells which once it is ready. */
export async function startServer(args: string[], pattern: RegExp, env = process.env): Promise<Server> {
  const server = spawn(process.execPath, args, { env, stdio: ['ignore', 'pipe', 'inherit'] });
  const found = await new Promise<string>((resolve, reject) => {
    let printed = '';
    server.stdout.on('data', (text: Buffer) => {
      printed += text.toString();
      const match = pattern.exec(printed)?.[1];
      if (match) resolve(match);
    });
    server.once('exit', code => reject(new Error(`${args.join(' ')} ended with code ${code}:\n${printed}`)));
  });
  return { found, end: () => server.kill() };
}
