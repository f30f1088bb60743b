"""An S3 store on loopback that checks signatures, for the key, the secret and the region in BRIMVALE_ANALYTICS_*.
It prints its address, and serves until its input closes."""
import os
import sys
import tempfile

import eventlet.wsgi

eventlet.monkey_patch(thread=True)

from swift.account.server import AccountController
from swift.common import utils
from swift.common.ring import RingBuilder
from swift.common.wsgi import ConfigString, SwiftHttpProtocol, loadapp
from swift.container.server import ContainerController
from swift.obj.server import ObjectController


class NoCache:
    """The login filter insists on a cache, though it may be one that forgets everything."""

    def __getattr__(self, name):
        return lambda *args, **options: None


def serve(app):
    socket = eventlet.listen(("127.0.0.1", 0))
    options = dict(environ={"swift.cache": NoCache()}, protocol=SwiftHttpProtocol)
    eventlet.spawn(eventlet.wsgi.server, socket, app, utils.NullLogger(), **options)
    return socket.getsockname()[1]


def setting(name):
    return os.environ["BRIMVALE_ANALYTICS_" + name]


utils.HASH_PATH_SUFFIX = b"trial"
with tempfile.TemporaryDirectory() as folder:
    os.mkdir(f"{folder}/disk")
    for kind, server in ("account", AccountController), ("container", ContainerController), ("object", ObjectController):
        port = serve(server(dict(devices=folder, mount_check="no", fallocate_reserve="0")))
        ring = RingBuilder(1, 1, 1)
        ring.add_dev(dict(id=0, region=0, zone=0, weight=1, device="disk", ip="127.0.0.1", port=port))
        ring.rebalance()
        ring.get_ring().save(f"{folder}/{kind}.ring.gz")
    port = serve(loadapp(ConfigString(f"""
[DEFAULT]
swift_dir = {folder}
[pipeline:main]
pipeline = listing_formats s3api tempauth proxy-server
[filter:listing_formats]
use = egg:swift#listing_formats
[filter:s3api]
use = egg:swift#s3api
location = {setting("REGION")}
allow_multipart_uploads = false
[filter:tempauth]
use = egg:swift#tempauth
user_{setting("KEY").replace(":", "_")} = {setting("SECRET")} .admin
[app:proxy-server]
use = egg:swift#proxy
account_autocreate = true
""")))
    print(f"http://127.0.0.1:{port}/", flush=True)
    eventlet.hubs.trampoline(sys.stdin, read=True)
