/*
 * Starts the packages with a maintenance router that throws as it is made, and checks that the
 * failure is logged once and that a router listed later is still there.
 */
import { mobileapp } from 'site/core/mobileapp';
import { BaseRouter } from 'site/core/routers/BaseRouter';
import { expect, test, vi } from 'vitest';
import { PackageInit } from './PackageInit';

// The class extends BaseRouter because PackageInit passes over exports that don't.
vi.mock('site/packages/maintenance/main', () => ({
  MaintenanceRouter: class extends BaseRouter {
    override initialize() {
      throw new Error('no content');
    }
  },
}));

test('a package that fails to start is logged, and those after it start', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  PackageInit.initialize({ panels: [] });
  expect(log).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('MaintenanceRouter'), expect.any(Error));
  expect(mobileapp.routers).toHaveProperty('NetworkConnectionRouter');
  expect(mobileapp.routers).not.toHaveProperty('MaintenanceRouter');
});
