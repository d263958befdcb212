// The optimised build: the phone's release, or with `--configuration=local` the same for the local back end.
import { spawnSync } from 'node:child_process';

const { status } = spawnSync(
  process.execPath,
  ['node_modules/@angular/cli/bin/ng.js', 'build', ...process.argv.slice(2)],
  // Joins the many small files that pages share: an old phone spends its time on requests, not on bytes.
  { stdio: 'inherit', env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' } },
);
process.exit(status ?? 1);
